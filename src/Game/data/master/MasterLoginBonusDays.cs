/// <summary>The days of each calendar with their goods.</summary>
public sealed class MasterLoginBonusDays : MasterBase<MasterLoginBonusDays.Items>
{
    protected override Items[] Master => MasterData.Datas.LoginBonusDays;

    public sealed class Items : IMasterItem
    {
        public int id, login_bonus_id, day;
        public string present_text = "";
        public int frame; // style of the day in the calendar
        public int item_type_id, item_id, quantity, param_1, param_2, param_3;

        public int MasterId => id;
    }
}
