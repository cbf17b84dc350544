/*
 * Asks the player to confirm one product of the item shop, showing what it is, how many are held,
 * its cost and the currency at hand. OpenConfirm stores the row's id before opening, and DispIn
 * blanks the dialog and then fills it from that row through ShowGoods and ShowPrice. UpdateUI
 * closes it on either button and leaves the choice in IsCancel, so a caller has to read that once
 * the dialog has ended. Nothing is bought here.
 */
using QvUtil;
using Kind = Id.ITEM_TYPES;
using Layers = AeId.DialogPurchaseConfirmation;
using QuestState = Network.ApiGetOpenedQuest.QuestState;

/// <summary>
/// Shows a product with its price and asks whether to buy it. The caller reads <see cref="IsCancel"/>.
/// </summary>
public sealed class DialogShopConfirm : DialogBase<DialogShopConfirm>
{
    /// <summary>
    /// DispIn blanks these on each showing. A text that only some products fill belongs here, or
    /// the previous product's would stay.
    /// </summary>
    static readonly int[] Texts =
    [
        Layers.ItemNameText, Layers.ItemText, Layers.ItemPossessionNum, Layers.PossessionCreditNum,
        Layers.ConsumptionCreditNum, Layers.PriceNote, Layers.HeldNote,
    ];

    /// <summary>
    /// Both get the same icon: one stands by the amount held, the other by the amount to be spent.
    /// </summary>
    static readonly int[] CurrencyIcons = [Layers.PossessionCreditIconPos, Layers.ConsumptionCreditIconPos];
    static readonly int[] HeldLayers =
        [Layers.ItemPossessionNum, Layers.ItemPossessionPlate, Layers.ItemPossessionText];

    Qv.AePlayer ae_icon_;
    Qv.Atlas atlas_icon_;

    /// <summary>The product's row; -1 for none.</summary>
    public int ShopId { get; set; } = -1;

    public bool IsCancel { get; private set; }

    public static void OpenConfirm(int shop_id, Action? on_end)
    {
        // Must be set before the dialog opens, because DispIn reads it to find the product.
        Instance.ShopId = shop_id;
        StaticOpen(on_end);
    }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.DialogPurchaseConfirmation, Id.Atlas.Dialog);
        atlas_icon_ = Own(Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
        ae_icon_ = Own(Loader.AePlayer.LoadAsync(Id.Ae.MaterialIcon, atlas_icon_));
    }

    public override void Init()
    {
        ae_[Layers.YesButtonText].String = UserText.YES;
        ae_[Layers.NoButtonText].String = UserText.NO;
        Label(Layers.ItemPossessionText, Id.SYSTEM_TEXT.SHOP_PURCHASE_CONFIRM_HAVE1);
        Label(Layers.PossessionCreditText, Id.SYSTEM_TEXT.SHOP_PURCHASE_CONFIRM_HAVE2);
        Label(Layers.ConsumptionCreditText, Id.SYSTEM_TEXT.SHOP_PURCHASE_CONFIRM_CONSUME);
        Label(Layers.MainText, Id.SYSTEM_TEXT.SHOP_PURCHASE_CONFIRM);
        ae_[Layers.ItemIcon240].AePlayer = ae_icon_;
    }

    public override void DispIn()
    {
        base.DispIn();
        IsCancel = false;
        // Blanking comes before the lookup, so an id that the table lacks, such as -1, leaves
        // empty texts instead of the last product's.
        foreach (var layer in Texts) ae_[layer].String = "";
        foreach (var layer in CurrencyIcons) ShopCurrency.ShowIcon(null, ae_[layer], atlas_);
        ae_icon_.Stop();
        if (!MasterData.Shop.ContainsKey(ShopId)) return;
        ShowGoods(MasterData.Shop[ShopId]);
        ShowPrice(MasterData.Shop[ShopId]);
    }

    public override void UpdateUI()
    {
        // Rewritten on each call. No is tested first and wins if both buttons report at once; Yes
        // closes with the value false.
        IsCancel = Cancelled(Layers.NoButton);
        if (IsCancel || Tapped(Layers.YesButton)) Close();
    }

    /// <summary>
    /// With -1 in place, a showing that was given no new id finds no product and stays blank.
    /// </summary>
    public override void Clear() => ShopId = -1;

    /// <summary>How many of the goods are held, null where that is not counted, and their description.</summary>
    static (int? Held, string Text) About(Kind kind, int id) => kind switch
    {
        Kind.ARMS => (UserData.Arms.GetQuantity(id), MasterData.Arms[id].text),
        Kind.MATERIAL => (UserData.Material.GetQuantity(id), MasterData.Material[id].text),
        Kind.SAKE => (UserData.Sake.GetQuantity(id), MasterData.Sake[id].text),
        Kind.FREE_CURRENCY => (UserData.Player.FreeCurrency, MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CURRENCY_TEXT]),
        Kind.CREDIT => (UserData.Player.DispCredit, MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CREDIT_TEXT]),
        Kind.FOOD => (UserData.Foods.GetQuantity(id), MasterData.Foods[id].text),
        Kind.ITEM => (UserData.Item.GetQuantity(id), MasterData.Item[id].text),
        Kind.CARD => (UserData.Card.GetQuantity(id), MasterData.Card[id].text),
        Kind.ITEM_SET => (null, MasterData.ItemSets[id].text),
        _ => (null, ""),
    };

    /// <summary>The quest whose win opens the first door of a key; null when one is open, or for other goods.</summary>
    static MasterQuest.Items? WinBefore(MasterShop.Items product)
    {
        // Items alone can be keys here, so other kinds skip the search through the quests.
        if (product.item_type_id != Kind.ITEM) return null;
        // A quest without a Limit compares as null and drops out; what remains are the quests that
        // name this item as their key.
        var doors = MasterData.Quest.Values.Where(quest => quest.Limit?.key_item == product.item_id).ToArray();
        var opened = doors.Any(quest => UserData.Quest.GetQuestState(quest.id) != QuestState.DISABLED);
        // Null also when the item opens no door at all. With two doors that are both DISABLED, the
        // quest named by the first one's open_condition is returned; if either has another state,
        // the result is null.
        return doors.Length == 0 || opened ? null : MasterData.Quest.Find(doors[0].open_condition);
    }

    void ShowGoods(MasterShop.Items product)
    {
        // A held count of 0 is still shown as "0"; only null, as for an ITEM_SET, hides the count
        // with its plate and caption.
        var (held, text) = About(product.item_type_id, product.item_id);
        IconUtil.SetRewardIcon(ae_icon_, atlas_icon_, product.item_type_id, product.item_id, product.quantity);
        ae_[Layers.ItemNameText].String = product.name;
        // A key whose doors are all still closed gets an extra line naming the quest to win first.
        ae_[Layers.ItemText].String = WinBefore(product) is { } quest
            ? $"{text}\n{MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SHOP_KEY_NOT_YET, quest.name)}"
            : text;
        ae_[Layers.ItemPossessionNum].String = held?.ToString() ?? "";
        ae_.SetVisible(HeldLayers, held != null);
    }

    void ShowPrice(MasterShop.Items product)
    {
        ae_[Layers.ConsumptionCreditNum].String = product.price.ToString();
        // Set before the early return, so a product for which no currency is found still shows its
        // price and note, while the icons and the held amount stay as DispIn cleared them.
        ae_[Layers.PriceNote].String = ae_[Layers.HeldNote].String = ShopCurrency.Note(product);
        if (ShopCurrency.Of(product) is not { } currency) return;
        foreach (var layer in CurrencyIcons) ShopCurrency.ShowIcon(currency, ae_[layer], atlas_);
        // Holding 50 at a price of 80 takes the COMMON_RED text; holding exactly 80 is enough and
        // stays plain. This affects only how the number looks, and UpdateUI does not consult it.
        if (currency.Held < product.price) Label(Layers.PossessionCreditNum, Id.SYSTEM_TEXT.COMMON_RED, currency.Held);
        else ae_[Layers.PossessionCreditNum].String = currency.Held.ToString();
    }
}
