/// <summary>One product of a shop line-up with what the player has bought of it.</summary>
public sealed class ShopItem
{
    public ShopItem(Network.ApiGetAllShopList.ResultShopData data)
    {
        Id = data.id;
        Buy = data.buy;
        DayBuy = data.dbuy;
    }

    public ShopItem(Network.ApiGetAllShopList.ResultPayShopData data)
    {
        Id = data.id;
        Buy = data.buy;
        DayBuy = data.dbuy;
        HasNext = data.next != null;
        if (HasNext) Next = GameUtil.ToDateTime(data.next);
    }

    /// <summary>Row of the product.</summary>
    public int Id { get; }

    /// <summary>Bought in all.</summary>
    public int Buy { get; }

    /// <summary>Bought today.</summary>
    public int DayBuy { get; }

    /// <summary>The next purchase has to wait until <see cref="Next"/>.</summary>
    public bool HasNext { get; }

    public DateTime Next { get; } = DateTime.MaxValue;
}
