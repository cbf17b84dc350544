/// <summary>The list of characters and cards. Not built yet; other screens choose here what it opens with.</summary>
public static class UICharaList
{
    public static DeckStuff.CardType SelectType;

    /// <summary>-1 = none.</summary>
    public static long SelectUID = -1;
}
