namespace Server;

/// <summary>
/// All that the server keeps of one player. What the game holds is kept as the records that it receives.
/// </summary>
public sealed class Account
{
    public long Number { get; set; }

    /// <summary>The hash of the account's current id.</summary>
    public string? Login { get; set; }

    /// <summary>
    /// The session of the last login; null when there was none since the account was made or transferred.
    /// </summary>
    public string? Session { get; set; }
    public Transfer? Transfer { get; set; }
    public bool Banned { get; set; }

    public string Name { get; set; } = null!;
    public DateTime? Birthday { get; set; }
    public CommonOptionApiData Option { get; set; } = null!;

    public int Rank { get; set; } = 1;
    public int Exp { get; set; }
    public int Credit { get; set; }

    /// <summary>Premium currency: paid, and free.</summary>
    public int Pay { get; set; }
    public int Free { get; set; }
    public int CharaMax { get; set; }
    public int CardMax { get; set; }
    public int FoodMax { get; set; }

    /// <summary>
    /// The stamina at the moment <see cref="StaminaNext"/> was set. <see cref="Server.Stamina"/> works out what has
    /// come back since.
    /// </summary>
    public int Stamina { get; set; }
    public DateTime StaminaNext { get; set; }
    public int StaminaPaid { get; set; }

    /// <summary>The game's day that has begun for this account, and the last one with a login.</summary>
    public DateOnly Day { get; set; }
    public DateOnly LoginDay { get; set; }

    /// <summary>The latest days whose first login has counted.</summary>
    public List<DateOnly> LoginDays { get; set; } = [];
    public int LoginsInARow { get; set; }
    public Dictionary<int, int> LoginBonusDays { get; set; } = [];

    public long LastUid { get; set; }
    public List<CommonCharaResultData> Charas { get; set; } = [];
    public List<CommonCardResultData> Cards { get; set; } = [];
    public List<CommonFoodResultData> Foods { get; set; } = [];
    public List<CommonArmResultData> Arms { get; set; } = [];
    public List<CommonMaterialResultData> Materials { get; set; } = [];
    public List<CommonSakeResultData> Sakes { get; set; } = [];
    public List<CommonItemResultData> Items { get; set; } = [];
    public List<CommonDeckResultData> Decks { get; set; } = [];
    public List<CommonBuildingResultData> Buildings { get; set; } = [];
    public List<Batch> Workings { get; set; } = [];

    /// <summary>By building: the sake that each of its batches will give, by batch number.</summary>
    public Dictionary<long, int[]> BrewingSake { get; set; } = [];

    /// <summary>
    /// Summoned characters whose individual values are not final, and how often they were rolled again.
    /// </summary>
    public Dictionary<long, int> Rerolls { get; set; } = [];

    /// <summary>Presents in the box and the latest received ones, whose time is that of receiving.</summary>
    public List<CommonPresentBoxResultData> Presents { get; set; } = [];
    public int LastPresent { get; set; }

    /// <summary>Progress by challenge; one that has not moved yet is missing.</summary>
    public Dictionary<int, CommonChallengeResultData> Challenges { get; set; } = [];

    public HashSet<int> ClearedQuests { get; set; } = [];

    /// <summary>Null when none is open.</summary>
    public OpenBattle? Battle { get; set; }

    /// <summary>Plays of today by quest limit.</summary>
    public Dictionary<int, int> LimitPlays { get; set; } = [];

    public HashSet<int> Flags { get; set; } = [];
    public HashSet<int> TutorialFlags { get; set; } = [];
    public HashSet<int> TutorialItems { get; set; } = [];

    /// <summary>Adventures that have been played and paid.</summary>
    public HashSet<int> CompletedStories { get; set; } = [];

    public Dictionary<int, Purchase> Purchases { get; set; } = [];

    /// <summary>The same for packs, whose ids overlap those of the item shop's rows.</summary>
    public Dictionary<int, Purchase> PackPurchases { get; set; } = [];

    /// <summary>Money spent in the month that began on the day <see cref="PayMonth"/>.</summary>
    public int MonthPay { get; set; }
    public DateOnly PayMonth { get; set; }

    /// <summary>What each daily line-up of the shop drew last, and on which of the game's days.</summary>
    public Dictionary<int, int[]> LineUps { get; set; } = [];
    public Dictionary<int, DateOnly> LineUpDays { get; set; } = [];

    /// <summary>Master ids of everything ever owned.</summary>
    public HashSet<int> SeenCharas { get; set; } = [];
    public HashSet<int> SeenArms { get; set; } = [];
    public HashSet<int> SeenMaterials { get; set; } = [];

    /// <summary>A new uid: never reused, and unique over all accounts.</summary>
    public long NextUid() => (Number << 32) + ++LastUid;
}
