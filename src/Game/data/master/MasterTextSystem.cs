/// <summary>Display texts in two languages.</summary>
public sealed class MasterTextSystem : MasterBase<MasterTextSystem.Items>
{
    protected override Items[] Master => MasterData.Datas.TextSystem;

    const int Japanese = 22; // the language code of the local save

    Dictionary<int, string> texts_;

    public new string this[int id] =>
        texts_.TryGetValue(id, out var text)
            ? text
            : throw new KeyNotFoundException($"MasterTextSystem has no text {id}");

    public string this[Id.SYSTEM_TEXT id] => this[(int)id];

    /// <summary>The text with the values in its placeholders; without values, as it stands.</summary>
    public string Format(Id.SYSTEM_TEXT id, params ReadOnlySpan<object> values) =>
        values.IsEmpty ? this[id] : string.Format(this[id], values);

    public override int Count => texts_.Count;

    public override bool ContainsKey(int id) => texts_.ContainsKey(id);

    /// <summary>Keeps the texts of one language: a change of the language shows with the next load.</summary>
    public override void Create()
    {
        texts_ = [];
        var ja = (SaveLoad.Data?.Language ?? Japanese) == Japanese;
        foreach (var row in Master) texts_.Add(row.MasterId, ja ? row.ja : row.en);
    }

    public override void Destroy()
    {
        base.Destroy();
        texts_ = null!;
    }

    public sealed class Items : IMasterItem
    {
        public Id.SYSTEM_TEXT id;
        public string ja = "", en = "";

        public int MasterId => (int)id;
    }
}
