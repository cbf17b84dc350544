namespace Server;

/// <summary>What a player starts with: enough to brew, to summon and to set out at once.</summary>
public static class NewAccount
{
    const int Credit = 5000, Currency = 300, Members = 2, Batches = 10, BottlesOfAKind = 3, Meals = 3;

    static readonly (Id.CONSTANTS Item, int Count)[] items =
    [
        (Id.CONSTANTS.SAKE_SOUL_ITEM_ID, 30),
        (Id.CONSTANTS.TIME_SAVING_ITEM_ID, 5),
        (Id.CONSTANTS.REWARD_SELECT_ITEM, 3),
        (Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM, 3), (Id.CONSTANTS.STAMINA_RECOVER_SUPER_ITEM, 1),
    ];

    /// <summary>The materials of the first brew, by slot.</summary>
    public static readonly Id.CONSTANTS[] Brewing =
    [
        Id.CONSTANTS.TUTORIAL_MATERIAL_SET_ID1,
        Id.CONSTANTS.TUTORIAL_MATERIAL_SET_ID2,
        Id.CONSTANTS.TUTORIAL_MATERIAL_SET_ID3,
    ];

    /// <summary>The leader first.</summary>
    public static IEnumerable<MasterChara.Items> Friends =>
        MasterData.Chara.Values.OrderBy(row => row.sort_id).Take(1 + Members);

    /// <summary>
    /// Every kind of plain sake, since each calls friends of another flavour. There is one more of the kind that the
    /// guide offers twice, so that some are left for a summon of several.
    /// </summary>
    public static IEnumerable<(MasterSake.Items Sake, int Count)> Bottles => MasterData.Sake.Values
        .Where(row => row.rarity == Id.RARITY.RARE_1)
        .Select(row =>
            (row, row.id == Rule.Constant(Id.CONSTANTS.TUTORIAL_SAKE_ID) ? BottlesOfAKind + 1 : BottlesOfAKind));

    public static void Fill(Turn turn, Account account)
    {
        account.CharaMax = Rule.Constant(Id.CONSTANTS.INIT_CHARA_MAX);
        account.CardMax = Rule.Constant(Id.CONSTANTS.INIT_CARD_MAX);
        account.FoodMax = Rule.Constant(Id.CONSTANTS.INIT_FOOD_MAX);
        account.Stamina = Stamina.Max(account);
        account.Option = new()
        {
            bgm = 1,
            se = 1,
            voice = 1,
            info_push = true,
            sake_push = true,
            stamina_push = true,
            damage_disp = true,
            skill_effect = true,
            effect_disp = true,
        };
        GiveGoods(new Delivery(turn, account));
        MakeTeams(account);
        for (var i = 0; i < Rule.Constant(Id.CONSTANTS.INIT_BUILDING_COUNT); i++) Buildings.Open(account);
        Presents.Send(account, Id.ITEM_TYPES.FREE_CURRENCY, 0, 100, "ようこそ！　ささやかなお祝いです。", turn.Now);
    }

    static void GiveGoods(Delivery goods)
    {
        goods.Add(Id.ITEM_TYPES.CREDIT, 0, Credit).Add(Id.ITEM_TYPES.FREE_CURRENCY, 0, Currency);
        foreach (var chara in Friends) goods.Add(Id.ITEM_TYPES.CHARACTER, chara.id, 1);
        foreach (var card in MasterData.Card.Values.OrderBy(row => row.sort_id).Take(Members))
            goods.Add(Id.ITEM_TYPES.CARD, card.id, 1);
        foreach (var arms in MasterData.Arms.Values.OrderBy(row => row.sort_id)
            .Take(Rule.Constant(Id.CONSTANTS.DECK_ARMS_MAX)))
            goods.Add(Id.ITEM_TYPES.ARMS, arms.id, 1);
        foreach (var (item, count) in items) goods.Add(Id.ITEM_TYPES.ITEM, Rule.Constant(item), count);
        foreach (var (sake, count) in Bottles) goods.Add(Id.ITEM_TYPES.SAKE, sake.id, count);

        var building = MasterData.Building[Rule.Constant(Id.CONSTANTS.INIT_BUILDING_ID)];
        int[] counts = [building.material_count_1, building.material_count_2, building.material_count_3];
        for (var slot = 0; slot < Brewing.Length; slot++)
            goods.Add(Id.ITEM_TYPES.MATERIAL, Rule.Constant(Brewing[slot]), counts[slot] * Batches);

        var meal = MasterData.Foods.Values.MinBy(row => row.sort_id)!;
        goods.Add(Id.ITEM_TYPES.ITEM, meal.recipe, 1);
        (int Material, int Count)[] ingredients =
        [
            (meal.material_id_1, meal.material_count_1), (meal.material_id_2, meal.material_count_2),
            (meal.material_id_3, meal.material_count_3), (meal.material_id_4, meal.material_count_4),
        ];
        foreach (var (material, count) in ingredients.Where(one => one.Material > 0))
            goods.Add(Id.ITEM_TYPES.MATERIAL, material, count * Meals);
    }

    static void MakeTeams(Account account)
    {
        for (var number = 0; number < Rule.Constant(Id.CONSTANTS.INIT_DECK_NUM); number++)
            account.Decks.Add(new()
            {
                uid = account.NextUid(),
                num = number,
                name = $"チーム{number + 1}",
                lcuid = account.Charas[0].uid,
                charas = [.. account.Charas.Skip(1).Select(chara => chara.uid)],

                // The tutorial guides the player to drag the first slot of the hand. It must be a character, so there
                // are no cards.
                cards = [],
                arms = [.. account.Arms.Select(arms => arms.uid)],
            });
    }
}
