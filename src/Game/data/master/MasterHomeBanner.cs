/// <summary>Banners of the home screen and what a tap on them does.</summary>
public sealed class MasterHomeBanner : MasterBase<MasterHomeBanner.Items>
{
    protected override Items[] Master => MasterData.Datas.HomeBanner;

    public sealed class Items : IMasterItem
    {
        public int id, banner_id;
        public Id.HOME_BANNER_TYPE function_type;
        public string value = ""; // scene, screen of home, or address
        public int opt; // MasterRegion id for a jump to "Field"
        public int event_id;
        public int event_disp; // 1: shows the event's remaining time

        public int MasterId => id;
    }
}
