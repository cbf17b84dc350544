/*
 * Draws shop rows of two sorts in one two-column list: item shop products and packs sold for money
 * through the store. Each row wraps a ShopItem, whose IsPack decides which master table its ShopId
 * belongs to. The drawing methods branch on ShopMD being null, while limits and the sold-out state
 * come from the ShopItem for both sorts.
 */
using Layers = AeId.ItemShopCell;

/// <summary>The products of one line-up, or the packs of the store, with their prices and limits.</summary>
public sealed class ScrollShopList : RowList<ScrollShopList.RecodeData>
{
    /// <summary>One row.</summary>
    public sealed record RecodeData(ShopItem Product)
    {
        public enum eRecodeType
        {
            /// <summary>A product of the item shop.</summary>
            Normal,

            /// <summary>A pack of premium currency.</summary>
            Pay,
        }

        /// <summary>
        /// The same ShopId may stand for different things in the two tables, so this has to be
        /// settled before any lookup. It also ensures that exactly one of ShopMD and PayShopMD is
        /// set.
        /// </summary>
        public eRecodeType RecodeType => Product.IsPack ? eRecodeType.Pay : eRecodeType.Normal;

        /// <summary>Null for a pack.</summary>
        public MasterShop.Items? ShopMD =>
            RecodeType == eRecodeType.Normal ? MasterData.Shop[Product.ShopId] : null;

        /// <summary>Null for a product of the item shop.</summary>
        public MasterPayShop.Items? PayShopMD =>
            RecodeType == eRecodeType.Pay ? MasterData.PayShop[Product.ShopId] : null;
    }

    protected override (int, eTapState)[] TapLayers { get; } = [(Layers.FrameBase, eTapState.Tap)];

    protected override (Id.Ae, int)? Icon => (Id.Ae.MaterialIconSmall160, Layers.ItemIcon160);

    /// <summary>The scene's list of that name, hidden, with its cells loading.</summary>
    public static ScrollShopList Load(string name, Qv.Atlas atlas)
    {
        var list = SceneLists.Vertical<ScrollShopList>(name, rows: 5, columns: 2, cell: new(680, 222));
        list.Load(Id.Ae.ItemShopCell, atlas);
        return list;
    }

    /// <summary>The rows of a held line-up, without products that the tables lack.</summary>
    public static List<RecodeData> Rows(int lineUp) =>
        [.. ShopItem.Of(lineUp).Where(item => item.IsKnown).Select(item => new RecodeData(item))];

    /// <summary>
    /// The flag that blocks selection also shows the sold-out icon in Draw, so the two agree.
    /// </summary>
    protected override bool CanSelect(RecodeData row) => !row.Product.Disable;

    protected override bool DrawIcon(RecodeData row, Qv.AePlayer icon, Qv.Atlas atlas)
    {
        // The property looks the row up in the table at each access, so it is read once and kept.
        // Null means a pack, whose icon is chosen by ShopId alone.
        if (row.ShopMD is { } product)
            IconUtil.SetRewardIcon(icon, atlas, product.item_type_id, product.item_id, product.quantity);
        else IconUtil.SetCurrencyShopIcon(icon, atlas, row.Product.ShopId);
        return true;
    }

    protected override void Draw(RecodeData row, Qv.AePlayer cell, Qv.Atlas atlas)
    {
        // A null ShopMD implies a pack, which is why PayShopMD can be taken as present in the
        // other branch.
        if (row.ShopMD is { } product) DrawProduct(product, cell, atlas);
        else DrawPack(row.PayShopMD!, cell, atlas);
        cell[Layers.CountText].String = row.Product.LimitText;
        // Null means that there is no remaining count to show; a count of 0 keeps the plate,
        // unlike null.
        cell[Layers.RemainingPlate].Visible = row.Product.Left != null;
        cell[Layers.SoldOutIcon].Visible = row.Product.Disable;
    }

    static void DrawProduct(MasterShop.Items product, Qv.AePlayer cell, Qv.Atlas atlas)
    {
        cell[Layers.ItemNameText].String = product.name;
        cell[Layers.Sale].Visible = product.is_sale > 0;
        cell[Layers.CreditText].String = product.price.ToString();
        // The currency may be null, which ShowIcon accepts, as DrawPack relies on too.
        ShopCurrency.ShowIcon(ShopCurrency.Of(product), cell[Layers.CreditIcon], atlas);
        cell[Layers.NoteText].String = ShopCurrency.Note(product);
    }

    static void DrawPack(MasterPayShop.Items pack, Qv.AePlayer cell, Qv.Atlas atlas)
    {
        // Paid and free currency are added into one figure: 100 paid and 20 free read as 120.
        var amount = pack.Amount(Id.ITEM_TYPES.PAY_CURRENCY) + pack.Amount(Id.ITEM_TYPES.FREE_CURRENCY);
        // Finds nothing when no Purchaser exists or when the store does not sell the pack, because
        // OnInitialized drops such packs from Products.
        var sold = IAP.Purchaser.Products.FirstOrDefault(product => product.Id == pack.id);
        cell[Layers.ItemNameText].String = pack.name;
        cell[Layers.Sale].Visible = pack.is_sale > 0;
        // The store's own price text comes first. Without it the table's price is formatted, so
        // 1200 becomes ￥1,200.
        cell[Layers.CreditText].String = sold?.Price ?? IAP.Purchaser.PriceText(pack.price);
        // A pack costs real money and its price is a finished text, so no game currency icon goes
        // beside it.
        ShopCurrency.ShowIcon(null, cell[Layers.CreditIcon], atlas);
        cell[Layers.NoteText].String = $"{MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CURRENCY]} {amount}";
    }
}
