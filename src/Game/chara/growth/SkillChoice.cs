/// <summary>
/// The generic skills that a base and a feed have between them, and which of them the base may keep. The server judges
/// by it too.
/// </summary>
public sealed class SkillChoice
{
    /// <summary>One skill: its owner's level, and what the feed adds when both have it.</summary>
    public sealed record Row(int Id, int Lv, int AddedLv, bool IsNew)
    {
        public MasterGenericSkill.Items Mst => MasterData.GenericSkill[Id];

        public int AfterLv => Math.Min(Lv + AddedLv, Mst.max_lv);

        public bool Gains => IsNew || AfterLv > Lv;
    }

    /// <param name="chara">The base.</param>
    /// <param name="feed">Null while none is chosen.</param>
    public SkillChoice(CharaData chara, CharaData? feed)
    {
        foreach (var id in Skills(chara))
            Rows.Add(new(id, chara.CheckGenericSkill(id), Math.Max(0, feed?.CheckGenericSkill(id) ?? 0), IsNew: false));
        foreach (var id in Skills(feed).Except(Skills(chara)))
            Rows.Add(new(id, feed!.CheckGenericSkill(id), 0, IsNew: true));
        Needed = Math.Min(Rows.Count, chara.Slot);
    }

    /// <summary>The base's skills first, then the feed's new ones, each in the order of their slots.</summary>
    public List<Row> Rows { get; } = [];

    /// <summary>How many skills are to be kept: no slot stays empty while there is a skill for it.</summary>
    public int Needed { get; }

    public bool CanStart(IReadOnlyCollection<Row> kept) => kept.Count == Needed && kept.Any(row => row.Gains);

    static IEnumerable<int> Skills(CharaData? chara) => chara?.GeneralSkillId.Where(id => id > 0) ?? [];
}
