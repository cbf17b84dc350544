using Engine;
using QvUtil;

/// <summary>
/// What the player holds: the client's copy of what the server knows, from the login to the next restart.
/// </summary>
public static class UserData
{
    /// <summary>The account's credential; empty without an account.</summary>
    public static string UserID { get; set; } = "";

    public static PlayerData Player { get; set; }
    public static CharaDataList Chara { get; set; }
    public static ArmsDataList Arms { get; set; }
    public static MaterialDataList Material { get; set; }
    public static SakeDataList Sake { get; set; }
    public static PresentDataList Present { get; set; }
    public static LibraryData Library { get; set; }
    public static TutorialData Tutorial { get; set; }
    public static AdventureData Adventure { get; set; }
    public static BattleData Battle { get; set; }
    public static LoginBonusData LoginBonus { get; set; }
    public static ChallengeDataList Challenge { get; set; }
    public static DeckDataList Deck { get; set; }
    public static FoodDataList Foods { get; set; }
    public static QuestData Quest { get; set; }
    public static ItemDataList Item { get; set; }
    public static ShopDataList Shop { get; set; }
    public static BuildingDataList Building { get; set; }
    public static BannerDataList Banner { get; set; }
    public static CardDataList Card { get; set; }
    public static FlagData Flag { get; set; }

    public static bool IsUserExist => !string.IsNullOrEmpty(UserID);

    /// <summary>The leader of the first team, or null: home shows it.</summary>
    public static CharaData? FavoriteChara =>
        Deck?.GetByDeckNo(0) is { } deck ? Chara.GetAllowNull(deck.LeaderUID) : null;

    /// <summary>
    /// Tells the server what is new no longer. Any screen may have shown a new character, card or dish: the kitchen
    /// lists characters, the teams dishes.
    /// </summary>
    public static void NewFlagDownApi()
    {
        Chara.NewFlagDownApi();
        Card.NewFlagDownApi();
        Foods.NewFlagDownApi();
    }

    /// <summary>Begins empty; the master data must be there.</summary>
    public static void Init()
    {
        Player = new();
        Library = new();
        Tutorial = new();
        Battle = new();
        LoginBonus = new();
        Quest = new();
        Adventure = new();
        Flag = new();
        Chara = new();
        Arms = new();
        Material = new();
        Sake = new();
        Present = new();
        Challenge = new();
        Deck = new();
        Foods = new();
        Item = new();
        Shop = new();
        Building = new();
        Banner = new();
        Card = new();
    }

    /// <summary>Drops everything but the account.</summary>
    public static void OnDestroy()
    {
        Library = null!;
        Player = null!;
        Tutorial = null!;
        Battle = null!;
        LoginBonus = null!;
        Adventure = null!;
        Flag = null!;
        Quest = null!;
        ISafeDelete[] lists =
        [
            Chara, Arms, Material, Sake, Present, Challenge, Deck, Foods, Item, Shop, Building, Banner, Card,
        ];
        lists.SafeDelete();
        Chara = null!;
        Arms = null!;
        Material = null!;
        Sake = null!;
        Present = null!;
        Challenge = null!;
        Deck = null!;
        Foods = null!;
        Item = null!;
        Shop = null!;
        Building = null!;
        Banner = null!;
        Card = null!;
    }

    /// <summary>Reads the account that this machine remembers.</summary>
    public static void GetUserID(Action? onEnd = null)
    {
        UserID = AccountKey.Read();
        onEnd?.Invoke();
    }

    /// <summary>Remembers the account, sealed with the user's own key.</summary>
    public static void SetUserID(string id, Action? onEnd = null)
    {
        AccountKey.Write(id);
        UserID = id;
        onEnd?.Invoke();
    }
}
