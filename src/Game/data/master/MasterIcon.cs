/// <summary>Icon images; the icon columns of most tables name a row here.</summary>
public sealed class MasterIcon : MasterBase<MasterIcon.Items>
{
    protected override Items[] Master => MasterData.Datas.Icon;

    public sealed class Items : IMasterItem
    {
        public int id;
        public Id.Atlas icon;

        public int MasterId => id;
    }
}
