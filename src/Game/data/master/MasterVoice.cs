/// <summary>Character voice lines.</summary>
public sealed class MasterVoice : MasterBase<MasterVoice.Items>
{
    protected override Items[] Master => MasterData.Datas.Voice;

    Dictionary<int, Dictionary<int, List<Items>>> lines_;

    /// <summary>The place of the line that was said last, by character and situation.</summary>
    readonly Dictionary<(int Chara, int Type), int> said_ = [];

    /// <summary>
    /// A line of the character for the situation. Of several any may come, but none twice running.
    /// </summary>
    public Items this[int chara, int type]
    {
        get
        {
            var rows = lines_[chara][type];
            var line = Engine.Rng.Looks.Range(0, rows.Count);
            if (said_.TryGetValue((chara, type), out var last) && line == last) line = (line + 1) % rows.Count;
            said_[(chara, type)] = line;
            return rows[line];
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
