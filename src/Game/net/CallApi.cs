/// <summary>Requests whose results always go into the same holdings; each applies its result before <c>OnEnd</c> runs.</summary>
public static class CallApi
{
    /// <summary>Logs in with the stored account and fetches every list of holdings.</summary>
    public static void Login(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    /// <summary>Sets the game's clock from the server's; without <paramref name="force_update"/> at most every ten minutes.</summary>
    public static void GetServerTime(bool force_update, Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetFlagList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetCharaList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetCardList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetArmsList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetMaterialList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetSakeList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetPresentList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetChallengeList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetAdventureData(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetTutorialData(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetDeckList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetOpenedQuest(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetItemList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetFoodList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetShopList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetBuildingList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetBuildingWorkList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void GetBuildingComboList(Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void SetCharaFavorite(long uid, bool fav, Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void SetCardFavorite(long uid, bool fav, Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    public static void SetFoodFavorite(long uid, bool fav, Action OnEnd, Action OnError = null) => throw new NotImplementedException();

    /// <summary>Makes the character the leader of the first team.</summary>
    public static void TutorialTeamsSave(long chara_uid, Action OnEnd, Action OnError = null) => throw new NotImplementedException();
}
