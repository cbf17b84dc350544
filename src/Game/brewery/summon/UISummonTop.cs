/// <summary>The screen where sake is offered for a summon. Not built yet; other screens choose here what it opens with.</summary>
public static class UISummonTop
{
    /// <summary>The chosen sake group; -1 for none.</summary>
    public static int SelectGroupId { get; set; } = -1;

    /// <summary>The chosen rarity, 1 to 5.</summary>
    public static int Rarity { get; set; } = 1;
}
