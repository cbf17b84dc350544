namespace Server;

/// <summary>
/// Puts goods into an account and lists them for the reply. Its records hold the new totals, and in <c>add</c> how much
/// of them is new.
/// </summary>
public sealed class Delivery(Turn turn, Account account)
{
    /// <summary>The account's records that have changed, and how much was added to each.</summary>
    readonly OrderedDictionary<object, int> changed = [];

    /// <summary>
    /// What was added of the kinds that have no record of their own in the account; null for untouched ones.
    /// </summary>
    int? pay, free, credit, stamina;

    public Delivery(Turn turn) : this(turn, turn.Account) { }

    /// <summary>Whether the goods count for challenges.</summary>
    public bool Counts { get; init; } = true;

    /// <summary>
    /// Whether there is room for the goods. Characters, cards and foods need a free place in their box; bonuses and
    /// boosts never fit.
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
            case Id.ITEM_TYPES.PAY_CURRENCY: account.Pay = Raise(account.Pay, quantity, ref pay); break;
            case Id.ITEM_TYPES.FREE_CURRENCY: account.Free = Raise(account.Free, quantity, ref free); break;
            case Id.ITEM_TYPES.CREDIT: account.Credit = Raise(account.Credit, quantity, ref credit); break;
            case Id.ITEM_TYPES.STAMINA: AddStamina(quantity); break;
            case Id.ITEM_TYPES.ITEM_SET:
                foreach (var part in Contents(id))
                    Add((Id.ITEM_TYPES)part.item_type_id, part.item_id, part.quantity * quantity);
                break;
            default: throw new NotSupportedException($"The game can't receive goods of kind {type}.");
        }
        return this;
    }

    bool IsEmpty => changed.Count == 0 && (pay ?? free ?? credit ?? stamina) == null;

    /// <summary>Everything delivered so far; null when nothing was.</summary>
    public CommonReceiveResultData? Record => IsEmpty ? null : new()
    {
        charas = Changed<CommonCharaResultData>(),
        arms = Stacks<CommonArmResultData>((arms, added) => arms.add = added),
        materials = Stacks<CommonMaterialResultData>((material, added) => material.add = added),
        sakes = Stacks<CommonSakeResultData>((sake, added) => sake.add = added),
        currency = (pay ?? free) == null ? null : [CurrencyRecord()],
        credit = credit is { } coins ? [new() { qty = account.Credit, add = coins }] : null,
        foods = Changed<CommonFoodResultData>(),
        items = Stacks<CommonItemResultData>((item, added) => item.add = added),
        cards = Changed<CommonCardResultData>(),
        stamina = stamina is { } points ? [StaminaRecord(points)] : null,
    };

    static int Raise(int held, int quantity, ref int? added)
    {
        var total = GameCalc.AddCapped(held, quantity);
        added = (added ?? 0) + total - held;
        return total;
    }

    static IEnumerable<MasterItemSetContents.Items> Contents(int set) =>
        MasterData.ItemSetContents.Values.Where(part => part.item_set_id == set);

    T[]? Changed<T>() => changed.Keys.OfType<T>().ToArray() is { Length: > 0 } records ? records : null;

    /// <summary>
    /// Returns copies, because the account's own records are stored and sent again, and must not keep an added amount.
    /// </summary>
    T[]? Stacks<T>(Action<T, int> setAdded) where T : class => Changed<T>()?.Select(stack =>
    {
        var copy = Wire.Decode<T>(Wire.Encode(stack))!;
        setAdded(copy, changed[stack]);
        return copy;
    }).ToArray();

    CommonCurrencyResultData CurrencyRecord()
    {
        var record = Money.Record(account);
        record.add = new() { pay = pay ?? 0, free = free ?? 0 };
        return record;
    }

    CommonStaminaResultData StaminaRecord(int added)
    {
        var record = Stamina.Record(account, turn.Now);
        record.add = added;
        return record;
    }

    void AddStamina(int quantity)
    {
        var before = Stamina.Now(account, turn.Now);
        Stamina.Set(account, GameCalc.AddCapped(before, quantity), turn.Now);
        stamina = (stamina ?? 0) + account.Stamina - before;
    }

    void AddChara(int id)
    {
        var chara = Characters.Make(account.NextUid(), id);
        account.Charas.Add(chara);
        account.SeenCharas.Add(id);
        changed.Add(chara, 1);
        Count(Id.CHALLENGE_ACTION_TYPES.CHARA_GET, id);
    }

    void AddCard(int id)
    {
        var card = new CommonCardResultData { uid = account.NextUid(), cid = MasterData.Card[id].id, isnew = true };
        account.Cards.Add(card);
        changed.Add(card, 1);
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
        changed.Add(food, 1);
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
        Pile(stack, ref stack.qty, quantity);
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
        Pile(stack, ref stack.qty, quantity);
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
        Pile(stack, ref stack.qty, quantity);
    }

    void AddItem(int id, int quantity)
    {
        var stack = Stack(account.Items, held => held.iid == id, () => new()
        {
            uid = account.NextUid(),
            iid = MasterData.Item[id].id,
            isnew = true,
        });
        Pile(stack, ref stack.qty, quantity);
    }

    /// <summary>Counts the goods for challenges, except those that a new account starts with.</summary>
    void Count(Id.CHALLENGE_ACTION_TYPES action, int id)
    {
        if (Counts && account == turn.Account) Goals.Count(turn, action, id);
    }

    /// <summary>
    /// Finds or makes the stack of a kind. There is never a second one, because the game looks up the first.
    /// </summary>
    static T Stack<T>(List<T> held, Predicate<T> isKind, Func<T> make) where T : class
    {
        var stack = held.Find(isKind);
        if (stack == null) held.Add(stack = make());
        return stack;
    }

    void Pile(object stack, ref int held, int quantity)
    {
        var total = GameCalc.AddCapped(held, quantity);
        changed[stack] = changed.GetValueOrDefault(stack) + total - held;
        held = total;
    }
}
