/// <summary>Character voice lines.</summary>
public sealed class MasterVoice : MasterBase<MasterVoice.Items>
{
    protected override Items[] Master => MasterData.Datas.Voice;

    Dictionary<int, Dictionary<int, List<Items>>> lines_;

    /// <summary>A line of the character for the situation; any of them when there are several.</summary>
    public Items this[int chara, int type]
    {
        get
        {
            var rows = lines_[chara][type];
            // Without a lot where there is no choice: who speaks in a battle would otherwise change its course.
            return rows.Count == 1 ? rows[0] : rows[Engine.Rng.Range(0, rows.Count)];
        }
    }

    public bool IsExist(int chara, int type) => lines_.TryGetValue(chara, out var types) && types.ContainsKey(type);

    /// <summary>All lines of the character by situation.</summary>
    public Dictionary<int, List<Items>> GetVoiceList(int chara) => lines_[chara];

    public override void Create() =>
        lines_ = Master.GroupBy(row => row.chara).ToDictionary(chara => chara.Key,
            chara => chara.GroupBy(row => row.type).ToDictionary(type => type.Key, type => type.ToList()));

    public override void Destroy()
    {
        base.Destroy();
        lines_ = null!;
    }

    public sealed class Items : IMasterItem
    {
        public int id;
        public int chara; // MasterChara id
        public int type; // Id.VOICE_TYPE
        public int pri; // priority of the channel
        public string file = ""; // name of the voice asset
        public string text = "";

        public int MasterId => id;
    }
}
