/// <summary>Cards played from the battle hand.</summary>
public sealed class MasterCard : MasterBase<MasterCard.Items>
{
    protected override Items[] Master => MasterData.Datas.Card;

    public sealed class Items : IMasterItem
    {
        public int id, sort_id;
        public string name = "";
        public int icon;
        public Id.Prefab prefab;
        public Id.RARITY rarity;
        public string text = "";
        public int action, skill;
        public Id.INST_COUNT_TYPE count_type;
        public int count; // uses or seconds, as count_type says

        public int MasterId => id;
    }
}
