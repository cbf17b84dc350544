using static Network.ApiGetAllShopList;

/// <summary>A product of the item shop, or a pack of the store, with how often the player has bought it.</summary>
public sealed class ShopItem
{
    public ShopItem(ResultShopData data) : this((ResultShopBaseData)data) { }

    public ShopItem(ResultPayShopData data) : this((ResultShopBaseData)data)
    {
        IsPack = true;
        if (data.next == null) return;
        NextBuy = true;
        NextBuyTime = GameUtil.ReadTime(data.next) ?? DateTime.MaxValue;
    }

    ShopItem(ResultShopBaseData data)
    {
        ShopId = data.id;
        Buy = data.buy;
        DayBuy = data.dbuy;
    }

    /// <summary>A <see cref="MasterShop"/> id, or for a pack a <see cref="MasterPayShop"/> id.</summary>
    public int ShopId { get; }

    public bool IsPack { get; }

    /// <summary>The tables have its row.</summary>
    public bool IsKnown => IsPack ? MasterData.PayShop.ContainsKey(ShopId) : MasterData.Shop.ContainsKey(ShopId);

    /// <summary>Bought in all.</summary>
    public int Buy { get; private set; }

    /// <summary>Bought today.</summary>
    public int DayBuy { get; private set; }

    /// <summary>The next purchase has to wait until <see cref="NextBuyTime"/>.</summary>
    public bool NextBuy { get; }

    public DateTime NextBuyTime { get; } = DateTime.MaxValue;

    public bool IsLimit => Limit > 0;

    public bool IsDayLimit => DayLimit > 0;

    /// <summary>How many more can be bought today under both limits; null without a limit.</summary>
    public int? Left => (IsLimit, IsDayLimit) switch
    {
        (true, true) => Math.Min(LeftInAll, LeftToday),
        (true, false) => LeftInAll,
        (false, true) => LeftToday,
        _ => null,
    };

    /// <summary>Sold out.</summary>
    public bool Disable => Left is { } left ? left == 0 : NextBuy;

    /// <summary>What remains under the limits, in words; "" without a limit.</summary>
    public string LimitText => (IsLimit, IsDayLimit) switch
    {
        (true, true) => MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SHOP_ITEM_LIMIT_W, Left!, DayLimit, LeftInAll),
        (true, false) => MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SHOP_ITEM_LIMIT_ALL, Left!, Limit),
        (false, true) => MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SHOP_ITEM_LIMIT, Left!, DayLimit),
        _ => "",
    };

    /// <summary>The player holds the price of this product of the item shop.</summary>
    public bool CurrencyEnough => UIShopItems.CheckExchange(MasterData.Shop[ShopId]);

    int Limit => IsPack ? MasterData.PayShop[ShopId].limit : MasterData.Shop[ShopId].limit;

    int DayLimit => IsPack ? MasterData.PayShop[ShopId].day_limit : MasterData.Shop[ShopId].day_limit;

    int LeftInAll => Math.Max(Limit - Buy, 0);

    int LeftToday => Math.Max(DayLimit - DayBuy, 0);

    /// <summary>The products of a held line-up; none when it is not held.</summary>
    public static ShopItem[] Of(int lineUp) =>
        UserData.Shop.ContainsKey(lineUp) ? UserData.Shop[lineUp].Products ?? [] : [];

    /// <summary>A pack of the held line-up of packs; null when that lacks it.</summary>
    public static ShopItem? Pack(int id) => Array.Find(Of(ShopData.PackLineUp), pack => pack.ShopId == id);

    /// <summary>After a purchase, until the server's next list replaces the counts.</summary>
    public void AddBuyCount()
    {
        Buy++;
        DayBuy++;
    }
}
