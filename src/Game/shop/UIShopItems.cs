/// <summary>The item shop. Not built yet; other screens choose its first tab here.</summary>
public static class UIShopItems
{
    public static int JumpShopId;
}
