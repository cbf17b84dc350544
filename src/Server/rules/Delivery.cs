namespace Server;

/// <summary>Puts goods into an account and tells the game of them: records hold what is there afterwards.</summary>
public sealed class Delivery(Turn turn, Account account)
{
    readonly HashSet<object> changed = [];
    bool currency, credit, stamina;

    public Delivery(Turn turn) : this(turn, turn.Account) { }

    /// <summary>Whether the goods count for challenges.</summary>
    public bool Counts { get; init; } = true;

    /// <summary>
    /// Whether the game can take it now: characters, cards and foods need room in their box, and some kinds it never
    /// takes.
    /// </summary>
    public static bool Fits(Account account, Id.ITEM_TYPES type, int id) => type switch
    {
        Id.ITEM_TYPES.CHARACTER => account.Charas.Count < account.CharaMax,
        Id.ITEM_TYPES.CARD => account.Cards.Count < account.CardMax,
        Id.ITEM_TYPES.FOOD => account.Foods.Count < account.FoodMax,
        Id.ITEM_TYPES.ITEM_SET =>
            Contents(id).All(part => Fits(account, (Id.ITEM_TYPES)part.item_type_id, part.item_id)),
        Id.ITEM_TYPES.SPECIAL_LOGIN_BONUS or Id.ITEM_TYPES.BOOST => false,
        _ => true,
    };

    public Delivery Add(Id.ITEM_TYPES type, int id, int quantity)
    {
        switch (type)
        {
            case Id.ITEM_TYPES.CHARACTER: for (var i = 0; i < quantity; i++) AddChara(id); break;
            case Id.ITEM_TYPES.CARD: for (var i = 0; i < quantity; i++) AddCard(id); break;
            case Id.ITEM_TYPES.FOOD: for (var i = 0; i < quantity; i++) AddFood(id); break;
            case Id.ITEM_TYPES.ARMS: AddArms(id, quantity); break;
            case Id.ITEM_TYPES.MATERIAL: AddMaterial(id, quantity); break;
            case Id.ITEM_TYPES.SAKE: AddSake(id, quantity); break;
            case Id.ITEM_TYPES.ITEM: AddItem(id, quantity); break;
            case Id.ITEM_TYPES.PAY_CURRENCY:
                account.Pay = GameCalc.AddCapped(account.Pay, quantity);
                currency = true;
                break;
            case Id.ITEM_TYPES.FREE_CURRENCY:
                account.Free = GameCalc.AddCapped(account.Free, quantity);
                currency = true;
                break;
            case Id.ITEM_TYPES.CREDIT:
                account.Credit = GameCalc.AddCapped(account.Credit, quantity);
                credit = true;
                break;
            case Id.ITEM_TYPES.STAMINA:
                Stamina.Set(account, GameCalc.AddCapped(Stamina.Now(account, turn.Now), quantity), turn.Now);
                stamina = true;
                break;
            case Id.ITEM_TYPES.ITEM_SET:
                foreach (var part in Contents(id))
                    Add((Id.ITEM_TYPES)part.item_type_id, part.item_id, part.quantity * quantity);
                break;
            default: throw new NotSupportedException($"The game can't receive goods of kind {type}.");
        }
        return this;
    }

    /// <summary>Everything delivered so far; null when nothing was.</summary>
    public CommonReceiveResultData? Record => changed.Count == 0 && !currency && !credit && !stamina ? null : new()
    {
        charas = Changed<CommonCharaResultData>(),
        arms = Changed<CommonArmResultData>(),
        materials = Changed<CommonMaterialResultData>(),
        sakes = Changed<CommonSakeResultData>(),
        currency = currency ? [Money.Record(account)] : null,
        credit = credit ? [new() { qty = account.Credit }] : null,
        foods = Changed<CommonFoodResultData>(),
        items = Changed<CommonItemResultData>(),
        cards = Changed<CommonCardResultData>(),
        stamina = stamina ? [Stamina.Record(account, turn.Now)] : null,
    };

    static IEnumerable<MasterItemSetContents.Items> Contents(int set) =>
        MasterData.ItemSetContents.Values.Where(part => part.item_set_id == set);

    T[]? Changed<T>() => changed.OfType<T>().ToArray() is { Length: > 0 } records ? records : null;

    void AddChara(int id)
    {
        var chara = Characters.Make(account.NextUid(), id);
        account.Charas.Add(chara);
        account.SeenCharas.Add(id);
        changed.Add(chara);
        Count(Id.CHALLENGE_ACTION_TYPES.CHARA_GET, id);
    }

    void AddCard(int id)
    {
        var card = new CommonCardResultData { uid = account.NextUid(), cid = MasterData.Card[id].id, isnew = true };
        account.Cards.Add(card);
        changed.Add(card);
    }

    void AddFood(int id)
    {
        var food = new CommonFoodResultData
        {
            uid = account.NextUid(),
            fid = MasterData.Foods[id].id,
            lv = 1,
            isnew = true,
        };
        account.Foods.Add(food);
        changed.Add(food);
        Count(Id.CHALLENGE_ACTION_TYPES.FOOD_GET, id);
    }

    void AddArms(int id, int quantity)
    {
        var stack = Stack(account.Arms, held => held.aid == id, () => new()
        {
            uid = account.NextUid(),
            aid = MasterData.Arms[id].id,
            isnew = true,
        });
        stack.qty = GameCalc.AddCapped(stack.qty, quantity);
        account.SeenArms.Add(id);
    }

    void AddMaterial(int id, int quantity)
    {
        var stack = Stack(account.Materials, held => held.mid == id, () => new()
        {
            uid = account.NextUid(),
            mid = MasterData.Material[id].id,
            isnew = true,
        });
        stack.qty = GameCalc.AddCapped(stack.qty, quantity);
        account.SeenMaterials.Add(id);
    }

    void AddSake(int id, int quantity)
    {
        var stack = Stack(account.Sakes, held => held.sid == id, () => new()
        {
            uid = account.NextUid(),
            sid = MasterData.Sake[id].id,
            isnew = true,
        });
        stack.qty = GameCalc.AddCapped(stack.qty, quantity);
    }

    void AddItem(int id, int quantity)
    {
        var stack = Stack(account.Items, held => held.iid == id, () => new()
        {
            uid = account.NextUid(),
            iid = MasterData.Item[id].id,
            isnew = true,
        });
        stack.qty = GameCalc.AddCapped(stack.qty, quantity);
    }

    /// <summary>What an account starts with is no achievement.</summary>
    void Count(Id.CHALLENGE_ACTION_TYPES action, int id)
    {
        if (Counts && account == turn.Account) Goals.Count(turn, action, id);
    }

    /// <summary>One stack for each kind, for good: the game looks up the first one.</summary>
    T Stack<T>(List<T> held, Predicate<T> isKind, Func<T> make) where T : class
    {
        var stack = held.Find(isKind);
        if (stack == null) held.Add(stack = make());
        changed.Add(stack);
        return stack;
    }
}
