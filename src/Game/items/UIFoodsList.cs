/// <summary>The list of dishes. Not built yet; other screens choose here what it opens with.</summary>
public static class UIFoodsList
{
    /// <summary>-1 = none.</summary>
    public static long SelectUID = -1;
}
