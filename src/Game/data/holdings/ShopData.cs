using Network;

/// <summary>A line-up of the item shop.</summary>
public sealed class ShopData : HoldDataBase
{
    /// <summary>
    /// Id of the line-up that holds the packs of the store; it has no row and is no tab of the item shop.
    /// </summary>
    public const int PackLineUp = 2;

    /// <summary>The <see cref="Cost"/> of a new selection when there is none.</summary>
    public const int NoOtherGoods = -1;

    public ShopData(ApiGetAllShopList.ResultShopListData record)
    {
        Id = record.id;
        Daily = record.daily;
        Reload = record.reload;
        Cost = record.cost;
        ShopItem[] products =
        [
            .. (record.shop ?? []).Select(item => new ShopItem(item)),
            .. (record.pay_shop ?? []).Select(item => new ShopItem(item)),
        ];
        Products = products.Length > 0 ? products : null;
    }

    /// <summary>A <see cref="MasterShopList"/> id.</summary>
    public int Id { get; set; }

    public bool Daily { get; set; }

    /// <summary>How often it was reloaded, and what the next time costs.</summary>
    public int Reload { get; set; }
    public int Cost { get; set; }

    /// <summary>What is bought in the store comes last; null when there is nothing.</summary>
    public ShopItem[]? Products { get; set; }
}
