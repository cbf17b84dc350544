/// <summary>The list of arms. Not built yet; other screens choose here what it opens with.</summary>
public static class UIArmsList
{
    /// <summary>-1 = none.</summary>
    public static long SelectUID = -1;
}
