using Header = AeId.FieldRegionCell;
using Sortie = AeId.QuestDetail;
using Sprites = AtlasId.Field;
using Text = Id.SYSTEM_TEXT;

/// <summary>How one difficulty shows on the field's screens.</summary>
/// <param name="Frame">The sprite of a quest's row.</param>
/// <param name="Seal">The layer of a region's row that says it has such quests.</param>
/// <param name="Stamp">The layer that says they are all cleared.</param>
/// <param name="SortieLabel">The layer of the sortie panel that names it.</param>
public sealed record Difficulty(Id.DIFFICULTY_TYPE Type, Text Name, int Frame, int Seal, int Stamp, int SortieLabel)
{
    /// <summary>The names are shifted on purpose: the player's easiest difficulty is called normal.</summary>
    public static readonly Difficulty[] All =
    [
        new(Id.DIFFICULTY_TYPE.EASY, Text.FIELD_QUEST_DIFF_NORMAL, Sprites.Green,
            Header.NomalBase, Header.CompIconNomal, Sortie.NomalTabSelectText),
        new(Id.DIFFICULTY_TYPE.NORMAL, Text.FIELD_QUEST_DIFF_HARD, Sprites.Blue,
            Header.HardBase, Header.CompIconHard, Sortie.HardTabSelectText),
        new(Id.DIFFICULTY_TYPE.HARD, Text.FIELD_QUEST_DIFF_VHARD, Sprites.Red,
            Header.BHardBase, Header.CompIconBHard, Sortie.BHardTabSelectText),
    ];

    public static Difficulty Of(Id.DIFFICULTY_TYPE type) => All[type - Id.DIFFICULTY_TYPE.EASY];
}
