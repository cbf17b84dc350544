/// <summary>Tags: the vocabulary of the tag columns of characters, foods, materials and parts.</summary>
public sealed class MasterSakeTags : MasterBase<MasterSakeTags.Items>
{
    protected override Items[] Master => MasterData.Datas.SakeTags;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id, plate;

        public int MasterId => id;
    }
}
