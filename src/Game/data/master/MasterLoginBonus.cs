/// <summary>Login bonus calendars.</summary>
public sealed class MasterLoginBonus : MasterBase<MasterLoginBonus.Items>
{
    protected override Items[] Master => MasterData.Datas.LoginBonus;

    public sealed class Items : IMasterItem
    {
        public string title = "";
        public int id, sort_id, event_id, list_banner, dialog_banner;

        /// <summary>
        /// Rows of MasterLoginBonusDays belong to a calendar through login_bonus_id, so this id has
        /// to stay in step with them.
        /// </summary>
        public int MasterId => id;
    }
}
