/// <summary>Sake trivia texts.</summary>
public sealed class MasterSakeKnowledge : MasterBase<MasterSakeKnowledge.Items>
{
    protected override Items[] Master => MasterData.Datas.SakeKnowledge;

    /// <summary>Any of the texts; "" when there is none.</summary>
    public string GetRandom() => Count == 0 ? "" : GetIndex(Engine.Rng.Looks.Range(0, Count)).text;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string text = "";

        public int MasterId => id;
    }
}
