namespace PlayHost;

/// <summary>Whom the player of a <see cref="Journey"/> wants to raise, and what is put aside for them.</summary>
static class Plans
{
    public static DeckData Team => UserData.Deck.GetByDeckNo(0)!;

    public static IEnumerable<CharaData> Members =>
        Team.CharaUIDs.Prepend(Team.LeaderUID).Select(uid => UserData.Chara[uid]);

    /// <summary>Those who will be the strongest once they are raised, as many as the team holds.</summary>
    public static CharaData[] Chosen =>
    [
        .. UserData.Chara.Values.Where(chara => !chara.IsMix)
            .OrderByDescending(Promise)
            .Take(1 + Team.DeckMax - Team.CardUIDs.Count),
    ];

    /// <summary>Null at the highest rank.</summary>
    public static MasterCharaRankUpMaterials.Items? NextRank(CharaData chara) =>
        chara.IsRankMax ? null : MasterData.CharaRankUpMaterials[chara.CharaId, chara.Rank + 1];

    /// <summary>What is held beyond the next rank of each member; below zero when that much is missing.</summary>
    public static int Surplus(int material) => UserData.Material.GetQuantity(material) - Members
        .SelectMany(chara => NextRank(chara)?.Needs(chara.Element) ?? [])
        .Where(need => need.Material == material)
        .Sum(need => need.Count);

    /// <summary>What five batches take of a material.</summary>
    public static int Stock(int material) => MasterData.Material[material].material_type switch
    {
        Id.MATERIAL_TYPE.KOME or Id.MATERIAL_TYPE.WATER => 15,
        Id.MATERIAL_TYPE.TANEKOJI => 5,
        _ => 0,
    };

    /// <summary>Brews and ranks come first: stalls and forge take no more than a twelfth of the purse at a time.</summary>
    public static bool CanSpare(int credit) => credit <= UserData.Player.Credit / 12;

    /// <summary>The price of another building is kept back.</summary>
    public static bool CanSpareCurrency(int currency) =>
        UserData.Player.Currency - currency >= MasterData.Constants[Id.CONSTANTS.BUILDING_EXTENSION_PRICE];

    static int Promise(CharaData chara) =>
        new CharaData(chara) { Lv = MasterData.Constants[Id.CONSTANTS.CHARA_LEVEL_MAX], FoodUID = 0 }.CombatPower;
}
