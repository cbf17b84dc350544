using Kind = Id.ITEM_TYPES;

/// <summary>
/// Opens the popup that tells what a thing is, whatever its kind. A kind without a popup ends at once.
/// </summary>
public static class DialogDetail
{
    const Qv.Layer Top = Qv.Layer.TOP;

    /// <summary>A popup that was opened here is up, or the caller's end action is running.</summary>
    public static bool Active { get; set; }

    /// <summary>Goods by their master id. For stacked goods a quantity below 0 stands for the held one.</summary>
    public static void Open(Kind type, int id, Action? end, int qty = -1)
    {
        var close = Begin(end);
        switch (type)
        {
            case Kind.CHARACTER: CharacterDetail.OpenLibrary(id, close); break;
            case Kind.ARMS: ArmsDetail.OpenDetail(id, close, Or(UserData.Arms.GetQuantity(id)), Top); break;
            case Kind.MATERIAL: MaterialDetail.OpenDetail(id, close, Or(UserData.Material.GetQuantity(id)), Top); break;
            case Kind.SAKE: SakeDetail.OpenDetail(id, close, Or(UserData.Sake.GetQuantity(id)), Top); break;
            case Kind.ITEM: ItemDetail.OpenDetail(id, close, Or(UserData.Item.GetQuantity(id)), Top); break;
            case Kind.PAY_CURRENCY or Kind.FREE_CURRENCY: CurrencyDetail.OpenDetail(close, qty, Top); break;
            case Kind.CREDIT: CreditDetail.OpenDetail(close, qty, Top); break;
            case Kind.FOOD: FoodDetail.OpenDetail(id, close, -1, Top); break;
            case Kind.CARD: CardDetail.OpenDetail(id, close, -1, Top); break;
            case Kind.ITEM_SET: ItemSetDetail.OpenDetail(id, close, qty, Top); break;
            case Kind.STAMINA: StaminaDetail.OpenDetail(close, qty, Top); break;
            default: close(); break;
        }

        int Or(int held) => qty < 0 ? held : qty;
    }

    /// <summary>A held thing by its uid. Whoever has looked at a thing no longer finds it marked as new.</summary>
    public static void OpenUID(Kind type, long id, Action? end)
    {
        var close = Begin(end);
        switch (type)
        {
            case Kind.CHARACTER:
                UserData.Chara[id].NewFlagDown();
                CharacterDetail.OpenNormal(id, close);
                break;
            case Kind.FOOD:
                UserData.Foods[id].NewFlagDown();
                FoodDetail.OpenDetail(id, close, Top);
                break;
            case Kind.CARD:
                UserData.Card[id].NewFlagDown();
                CardDetail.OpenDetailUID(id, close, Top);
                break;
            case Kind.ARMS: ArmsDetail.OpenDetail(UserData.Arms[id].ArmsId, close, -1, Top); break;
            case Kind.MATERIAL: MaterialDetail.OpenDetail(id, close, Top); break;
            case Kind.SAKE: SakeDetail.OpenDetail(id, close, Top); break;
            case Kind.ITEM: ItemDetail.OpenDetail(id, close, Top); break;
            case Kind.PAY_CURRENCY or Kind.FREE_CURRENCY: CurrencyDetail.StaticOpen(close); break;
            case Kind.CREDIT: CreditDetail.StaticOpen(close); break;
            default: close(); break;
        }
    }

    /// <summary>A row of the quest rewards, with or without its quantity.</summary>
    public static void OpenByQuestReward(int rid, Action? end, bool quantity = true)
    {
        var reward = MasterData.QuestReward[rid];
        var qty = quantity ? reward.quantity : -1;
        var close = Begin(end);
        if (reward.category == Id.REWARD_CATEGORY.EXP)
        {
            ExpUpDetail.OpenDetail(close, qty, Top);
            return;
        }

        switch (MasterData.RewardCategory[(int)reward.category].item_type)
        {
            case Kind.ARMS: ArmsDetail.OpenDetail(reward.item_id, close, qty, Top); break;
            case Kind.MATERIAL: MaterialDetail.OpenDetail(reward.item_id, close, qty, Top); break;
            case Kind.CREDIT: CreditDetail.OpenDetail(close, qty, Top); break;
            case Kind.ITEM: ItemDetail.OpenDetail(reward.item_id, close, qty, Top); break;
            // Sake too: its popup would offer a way out of the battle's result.
            default: close(); break;
        }
    }

    /// <summary>Marks a popup as open and returns what ends it.</summary>
    static Action Begin(Action? end)
    {
        Active = true;
        return () =>
        {
            end?.Invoke();
            Active = false;
        };
    }
}
