/// <summary>The quest list. Not built yet; other screens choose its first tab here.</summary>
public static class UIQuestList
{
    public static Id.REGION_CATEGORY JumpCategory;
}
