/// <summary>Pairs of a character tag and a food tag that raise a food's status for that character.</summary>
public sealed class MasterCharaTagSet : MasterBase<MasterCharaTagSet.Items>
{
    protected override Items[] Master => MasterData.Datas.CharaTagSet;

    public sealed class Items : IMasterItem
    {
        public int id, chara_tag, food_tag;
        public float status_mag; // multiplies the dish's status when both tags match

        public int MasterId => id;
    }
}
