/*
 * Builds the replies that bring the game up to date with the account. The plain lists are spread
 * into new collections, so that adding to or removing from the account's own list later doesn't
 * alter a reply. Others are worked out on request by Goals, Stories, Brewing, LineUps and Quests,
 * because they depend on rules or on the time of the turn as well as on stored records.
 */
namespace Server;

/// <summary>
/// What the game fetches at every login, always complete. The lists that it reads without a check for null are never
/// null.
/// </summary>
[Operation(Reads = true)]
public static class Lists
{
    public static ApiFlagList.ResultData Flags(Turn turn, ApiFlagList.SendData _) =>
        new() { flag_ids = [.. turn.Account.Flags] };

    public static ApiUserCharaList.ResultData Charas(Turn turn, ApiUserCharaList.SendData _) =>
        new() { charas = [.. turn.Account.Charas] };

    public static ApiUserCardList.ResultData Cards(Turn turn, ApiUserCardList.SendData _) =>
        new() { cards = [.. turn.Account.Cards] };

    /// <summary>
    /// Stacks aren't filtered by quantity. Forge.PowerUp can use up all pieces and leave the stack
    /// in the list, so a row with a quantity of 0 still carries its levels to the game.
    /// </summary>
    public static ApiUserArmsList.ResultData Arms(Turn turn, ApiUserArmsList.SendData _) =>
        new() { arms = [.. turn.Account.Arms] };

    public static ApiUserMaterialList.ResultData Materials(Turn turn, ApiUserMaterialList.SendData _) =>
        new() { materials = [.. turn.Account.Materials] };

    /// <summary>
    /// Here, too, empty stacks are sent: SummonOperations.Summon lowers the quantity without
    /// removing the row.
    /// </summary>
    public static ApiUserSakeList.ResultData Sakes(Turn turn, ApiUserSakeList.SendData _) =>
        new() { sakes = [.. turn.Account.Sakes] };

    public static ApiUserItemList.ResultData Items(Turn turn, ApiUserItemList.SendData _) =>
        new() { items = [.. turn.Account.Items] };

    /// <summary>
    /// Each record names its wearer in ecuid, which Kitchen.Equip sets, so this list also tells who
    /// wears what.
    /// </summary>
    public static ApiUserFoodList.ResultData Foods(Turn turn, ApiUserFoodList.SendData _) =>
        new() { foods = [.. turn.Account.Foods] };

    public static ApiUserDeckList.ResultData Decks(Turn turn, ApiUserDeckList.SendData _) =>
        new() { decks = [.. turn.Account.Decks] };

    public static ApiChallengeList.ResultData Challenges(Turn turn, ApiChallengeList.SendData _) =>
        new() { challenges = Goals.List(turn.Account, turn.Now) };

    /// <summary>
    /// Progress.CompleteAdventure checks against the same Stories.Pending, so both must keep using
    /// one source, or the game would be offered adventures that are then refused.
    /// </summary>
    public static ApiAdvList.ResultData Adventures(Turn turn, ApiAdvList.SendData _) =>
        new() { adv_ids = Stories.Pending(turn.Account) };

    public static ApiTutorialList.ResultData TutorialFlags(Turn turn, ApiTutorialList.SendData _) =>
        new() { flag_ids = [.. turn.Account.TutorialFlags] };

    /// <summary>
    /// The type is written as Server.Buildings because, inside this class, the plain name means
    /// this method. The same holds for Server.Quests below.
    /// </summary>
    public static ApiUserBuildingList.ResultData Buildings(Turn turn, ApiUserBuildingList.SendData _) =>
        new()
        {
            buildings = [.. turn.Account.Buildings.Select(building =>
                Server.Buildings.WithCombo(turn.Account, building))],
        };

    public static ApiBuildingWorkList.ResultData Workings(Turn turn, ApiBuildingWorkList.SendData _) =>
        new() { workings = Brewing.Records(turn, turn.Account.Workings) };

    public static ApiUserLibraryList.ResultData Library(Turn turn, ApiUserLibraryList.SendData _) => new()
    {
        charas = [.. turn.Account.SeenCharas],
        arms = [.. turn.Account.SeenArms],
        materials = [.. turn.Account.SeenMaterials],
    };

    /// <summary>Daily line-ups are drawn, and kept, when they are first asked for.</summary>
    public static ApiGetAllShopList.ResultData Shops(Turn turn, ApiGetAllShopList.SendData _) =>
        new() { shop_list = LineUps.List(turn) };

    /// <summary>
    /// Names every quest and limit each time, because the game begins with everything closed and keeps what is not
    /// named.
    /// </summary>
    public static ApiGetOpenedQuest.ResultData Quests(Turn turn, ApiGetOpenedQuest.SendData _)
    {
        // Closed fields and places are left out, since their lists hold nothing but ids. Quests
        // and limits go out row by row without a filter, each with its state or the plays left.
        var account = turn.Account;
        var now = turn.Now;
        return new()
        {
            fields = [.. MasterData.Field.Values.Where(field => Server.Quests.IsOpen(account, field))
                .Select(field => field.id)],
            places = [.. MasterData.Region.Values.Where(region => Server.Quests.IsOpen(account, region, now))
                .Select(region => region.id)],
            quests = [.. MasterData.Quest.Values.Select(quest => new ApiGetOpenedQuest.ResultQuestsData
            {
                id = quest.id,
                state = Server.Quests.State(account, quest, now),
            })],
            limits = [.. MasterData.QuestLimit.Values.Select(limit => new ApiGetOpenedQuest.ResultQuestLimitData
            {
                id = limit.id,
                lmt = Server.Quests.PlaysLeft(account, limit),
            })],
        };
    }
}
