using Kind = Id.ITEM_TYPES;

/// <summary>What a price of the item shop is paid in: its name, how much of it is held, and its icon.</summary>
/// <param name="Sprite">Of the icon, in the atlases of the shop and of the dialogs; null for an item.</param>
/// <param name="ItemId">The item that pays; 0 for money.</param>
public sealed record ShopCurrency(string Name, int Held, string? Sprite, int ItemId = 0)
{
    const string Drop = nameof(AtlasId.ItemShop.CurrencyIcon), Coin = nameof(AtlasId.ItemShop.CreditIcon);

    /// <summary>The store sells it.</summary>
    public bool IsPremium => Sprite == Drop;

    /// <summary>
    /// The currency of a <see cref="MasterCurrencyType"/> row as it is held now; null when nothing can be paid in it.
    /// </summary>
    public static ShopCurrency? Of(int type)
    {
        if (!MasterData.CurrencyType.ContainsKey(type)) return null;
        var row = MasterData.CurrencyType[type];
        var player = UserData.Player;
        var texts = MasterData.TextSystem;
        return row.item_type_id switch
        {
            Kind.PAY_CURRENCY => new(texts[Id.SYSTEM_TEXT.GAME_CURRENCY], player.PayCurrency, Drop),
            Kind.FREE_CURRENCY => new(texts[Id.SYSTEM_TEXT.GAME_CURRENCY], player.Currency, Drop),
            Kind.CREDIT => new(texts[Id.SYSTEM_TEXT.GAME_CREDIT], player.Credit, Coin),
            Kind.ITEM =>
                new(MasterData.Item[row.item_id].name, UserData.Item.GetQuantity(row.item_id), null, row.item_id),
            _ => null,
        };
    }

    public static ShopCurrency? Of(MasterShop.Items product) => Of((int)product.type);

    /// <summary>Paid currency has no icon of its own, so a note beside the price names it; "" for all others.</summary>
    public static string Note(MasterShop.Items product) =>
        product.type == Id.CURRENCY_TYPE.PAY_CURRENCY ? MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CURRENCY_PAY] : "";

    /// <summary>
    /// Shows the icon of a currency, or nothing for null. Cancels a picture that is still loading for the layer.
    /// </summary>
    public static void ShowIcon(ShopCurrency? currency, Qv.AeLayer layer, Qv.Atlas atlas)
    {
        IconUtil.IconTaskCancel(layer);
        layer.Visible = currency?.Sprite != null;
        if (currency?.Sprite is { } sprite) layer.Texture = atlas[sprite];
        else if (currency != null)
            IconUtil.IconTaskSet(layer, ResourcePath.ItemTexPath(currency.ItemId));
    }
}
