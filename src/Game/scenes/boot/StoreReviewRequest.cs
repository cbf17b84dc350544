/// <summary>Asks for a review on the game's own page in the store.</summary>
public static class StoreReviewRequest
{
    public static void ReviewRequest() => Engine.Device.OpenPage(UserText.SHARE_URL);
}
