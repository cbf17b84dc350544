using Engine;

namespace IAP;

/// <summary>
/// Stands between the store and <see cref="InAppPurchase"/>: registers the packs, turns deliveries into reports and
/// confirms them when told. It lives on over scenes, from one login to the next.
/// </summary>
public sealed class Purchaser : Component, IStoreListener
{
    /// <summary>A pack as the store sells it.</summary>
    public sealed record ProductData(int Id, string Name, string Price, string ProductID, string Text);

    /// <summary>One paid purchase, as it is reported to the game server.</summary>
    public sealed class TransactionKey
    {
        /// <summary>Row of the pack.</summary>
        public int Id;
        public string OrderId, ProductId, Item;

        /// <summary>The purchase token; "" when the store's receipt can't be read.</summary>
        public string Receipt = "";
        public string? Signature, DeveloperPayLoad, ReceiptJson;
    }

    /// <summary>
    /// Orders that the server has refused. Sent again at each restart, they would keep the player out: only the next
    /// start of the program tries them again.
    /// </summary>
    static readonly List<string> refused_ = [];

    List<ProductData> mProductList = [];
    IStore? mStoreController;
    TransactionKey? incomplete_transaction_;

    /// <summary>The store has delivered something that may still be unreported.</summary>
    bool delivered_;

    /// <summary>The product of the last <see cref="Buy"/>, and its failures since then.</summary>
    string? bought_;
    int mFailedCount;

    /// <summary>Makes the store of a login.</summary>
    public static Func<IStore> MakeStore { get; set; } =
        static () => new TestStore(Formats.Config.Current.StoreKey, GUIPurchaseWindow.Open);

    public static Purchaser? Instance { get; private set; }

    public static bool InitializeStart { get; set; }

    /// <summary>The store has answered, with success or not.</summary>
    public static bool InitializeFinish { get; set; }

    /// <summary>The packs that the store sells.</summary>
    public static IReadOnlyList<ProductData> Products => Instance?.mProductList ?? [];

    /// <summary>The purchase that is being reported; null for none.</summary>
    public static TransactionKey? IncompleteTransaction => Instance?.incomplete_transaction_;

    public IStore Store { get; private set; }

    /// <summary>
    /// Marks purchases as this account's. Never its secret id: the store keeps the payload in a plain file.
    /// </summary>
    static string Payload => UserData.Player.TavelinID;

    public static void Init()
    {
        Delete();
        InitializeStart = true;
        Instance = Qv.EngineEx.Create<Purchaser>(nameof(Purchaser));
        Instance.Object.KeepOverScenes();
        Instance.Connect();
    }

    /// <summary>Stops listening; what the store delivers from now on waits there for the next login.</summary>
    public static void Delete() => Instance?.Object.Destroy();

    public static string PriceText(int yen) => $"￥{yen:#,0}";

    public static void Buy(string productId)
    {
        if (Instance is not { mStoreController: { } store } purchaser)
        {
            InAppPurchase.OnPurchaseFailed(PurchaseFailure.Unknown);
            return;
        }
        purchaser.bought_ = productId;
        purchaser.mFailedCount = 0;
        if (store.Find(productId) == null) purchaser.OnPurchaseFailed(productId, PurchaseFailure.ProductUnavailable);
        else store.Purchase(productId, Payload);
    }

    /// <summary>
    /// Takes the oldest pending purchase that can be reported as the incomplete one; null when there is none.
    /// </summary>
    public static TransactionKey? GetIncompleteTransaction()
    {
        if (Instance is not { mStoreController: { } store } purchaser) return null;
        return purchaser.incomplete_transaction_ ??=
            store.Pending.Select(purchaser.CreateTransaction).FirstOrDefault(static key => key != null);
    }

    /// <summary>Reports the next pending purchase; false when there is none.</summary>
    public static bool Restore()
    {
        if (GetIncompleteTransaction() is not { } key) return false;
        InAppPurchase.OnProcessPurchase(key);
        return true;
    }

    /// <summary>The server has granted the incomplete purchase: only now may the store forget it.</summary>
    public static void CompleteTransaction()
    {
        if (Instance is not { incomplete_transaction_: { } key } purchaser) return;
        purchaser.mStoreController!.Confirm(key.OrderId);
        purchaser.incomplete_transaction_ = null;
    }

    /// <summary>The server has refused the incomplete purchase, and the player has been told.</summary>
    public static void RefuseTransaction()
    {
        if (IncompleteTransaction is { } key) refused_.Add(key.OrderId);
    }

    public void OnInitializeFailed() => InitializeFinish = true;

    public void ProcessPurchase(StorePurchase purchase) => delivered_ = true;

    public void OnPurchaseFailed(string productId, PurchaseFailure reason)
    {
        // A store may tell it a day later, when a parent has said no. By then the player may be buying something else.
        if (!InAppPurchase.AwaitsStore || productId != bought_) return;
        // Some stores stumble over the payload, so the first unexplained failure gets a silent second try without it.
        if (mFailedCount++ == 0 && reason == PurchaseFailure.Unknown) mStoreController!.Purchase(productId);
        else InAppPurchase.OnPurchaseFailed(reason);
    }

    public void OnInitialized()
    {
        mStoreController = Store;
        mProductList =
        [
            .. from pack in mProductList
               let product = Store.Find(pack.ProductID)
               where product != null
               select pack with { Price = product.Price },
        ];
        InitializeFinish = true;
    }

    protected override void OnUpdate()
    {
        Store.Update();
        // What arrives while a report is in flight has its turn afterwards.
        if (delivered_ && InAppPurchase.TakesReport) delivered_ = Restore();
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    void Connect()
    {
        mProductList =
        [
            .. MasterData.PayShop.Values.Select(pack =>
                new ProductData(pack.id, pack.name, PriceText(pack.price), pack.product_id, pack.text)),
        ];
        Store = MakeStore();
        Store.Initialize(mProductList.Select(pack => new StoreProduct(pack.ProductID, pack.Name, pack.Price)), this);
    }

    /// <summary>Null for what stays pending: an unknown product, another account's purchase, a refused one.</summary>
    TransactionKey? CreateTransaction(StorePurchase purchase)
    {
        var pack = mProductList.Find(pack => pack.ProductID == purchase.ProductId);
        var receipt = StoreReceipt.Read(purchase.Receipt);
        var isForeign = receipt?.DeveloperPayload is { Length: > 0 } owner && owner != Payload;
        if (pack == null || isForeign || refused_.Contains(purchase.OrderId)) return null;

        // A receipt that can't be read is reported all the same: the server decides.
        return new()
        {
            Id = pack.Id,
            Item = pack.Name,
            OrderId = purchase.OrderId,
            ProductId = purchase.ProductId,
            Receipt = receipt?.PurchaseToken ?? "",
            Signature = receipt?.Signature,
            DeveloperPayLoad = receipt?.DeveloperPayload,
            ReceiptJson = receipt?.Json,
        };
    }
}
