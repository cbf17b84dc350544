/// <summary>Asks for a review on the game's own page in the store.</summary>
public static class StoreReviewRequest
{
    public static void ReviewRequest() => GameUtil.OpenPage(Id.USER_TEXT.SHARE_URL);
}
