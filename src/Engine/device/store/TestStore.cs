using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// A store that charges nothing, asks for no payment data and never uses the network. Like a real one it keeps every
/// purchase, in a file of the data folder, from before its delivery until it is confirmed.
/// </summary>
/// <param name="key">Signs the receipts.</param>
/// <param name="showSheet">Asks the player whether to buy the product, and passes on the answer.</param>
public sealed partial class TestStore(byte[] key, Action<StoreProduct, Action<bool>> showSheet) : IStore
{
    public const string FileName = "test-store.json";

    readonly string path = Path.Combine(Storage.DataFolder, FileName);
    readonly Queue<Action<IStoreListener>> news = [];
    List<StoreProduct> products = [];
    List<StorePurchase> pending = [];
    IStoreListener? listener;

    /// <summary>The next purchases fail for these reasons, one each, without a sheet.</summary>
    public Queue<PurchaseFailure> Failures { get; } = [];

    /// <summary>Products that the store doesn't sell although they are registered.</summary>
    public HashSet<string> Withdrawn { get; } = [];

    /// <summary>Initialisation fails.</summary>
    public bool Closed { get; set; }

    /// <summary>While set, the listener hears nothing: deliveries come late.</summary>
    public bool Paused { get; set; }

    public IReadOnlyList<StorePurchase> Pending => pending;

    public void Initialize(IEnumerable<StoreProduct> products, IStoreListener listener)
    {
        this.products = [.. products];
        this.listener = listener;
        var opened = !Closed && TryLoad();
        news.Enqueue(opened ? told => told.OnInitialized() : told => told.OnInitializeFailed());
    }

    public StoreProduct? Find(string productId) =>
        Withdrawn.Contains(productId) ? null : products.Find(product => product.Id == productId);

    public void Purchase(string productId, string payload = "")
    {
        if (Failures.TryDequeue(out var reason)) Fail(productId, reason);
        else if (Find(productId) is not { } product) Fail(productId, PurchaseFailure.ProductUnavailable);
        else news.Enqueue(_ => showSheet(product, Answer));

        void Answer(bool buys)
        {
            if (buys) Pay(productId, payload);
            else Fail(productId, PurchaseFailure.UserCancelled);
        }
    }

    /// <summary>What the sheet's "buy" does. A purchase that can't be written down is not made.</summary>
    public void Pay(string productId, string payload)
    {
        var order = "TEST-" + RandomNumberGenerator.GetHexString(24);
        var receipt = StoreReceipt.Sign(key, order, productId, RandomNumberGenerator.GetHexString(32), payload);
        var purchase = new StorePurchase(order, productId, receipt.Write());
        if (!TrySave([.. pending, purchase]))
        {
            Fail(productId, PurchaseFailure.PurchasingUnavailable);
            return;
        }
        pending.Add(purchase);
        news.Enqueue(told => told.ProcessPurchase(purchase));
    }

    public void Confirm(string orderId)
    {
        pending.RemoveAll(purchase => purchase.OrderId == orderId);
        // Should this fail, the purchase comes again at the next start, and the server knows its order.
        TrySave(pending);
    }

    public void Update()
    {
        if (!Paused && listener != null && news.TryDequeue(out var tell)) tell(listener);
    }

    void Fail(string productId, PurchaseFailure reason) =>
        news.Enqueue(told => told.OnPurchaseFailed(productId, reason));

    bool TryLoad()
    {
        try
        {
            pending = Load();
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} can't be read, so the store is closed: {fault.Message}");
            return false;
        }
    }

    /// <summary>A file in which only one letter is wrong gives way to its last good copy too.</summary>
    List<StorePurchase> Load()
    {
        var stored = Read();
        if (stored?.TrueForAll(IsGenuine) != true && LastGood.Restore(path)) stored = Read();
        if (stored != null) return stored;
        // Kept, since it may hold what somebody has paid for.
        LastGood.SetAside(path);
        return [];
    }

    /// <summary>Null when the file is missing or damaged.</summary>
    List<StorePurchase>? Read()
    {
        try
        {
            var stored = JsonSerializer.Deserialize(Storage.Read(path) ?? [], FileJson.Default.ListStorePurchase);
            return stored?.Contains(null!) == false ? stored : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    bool IsGenuine(StorePurchase purchase) =>
        StoreReceipt.Read(purchase.Receipt) is { } receipt
        && receipt.IsSignedWith(key)
        && (receipt.OrderId, receipt.ProductId) == (purchase.OrderId, purchase.ProductId);

    bool TrySave(List<StorePurchase> purchases)
    {
        if (!Storage.Try(() => Write(path, purchases))) return false;
        Storage.Try(() => LastGood.Keep(path));
        return true;
    }

    static void Write(string path, List<StorePurchase> purchases) =>
        Storage.Write(path, JsonSerializer.SerializeToUtf8Bytes(purchases, FileJson.Default.ListStorePurchase));

    [JsonSourceGenerationOptions(RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
    [JsonSerializable(typeof(List<StorePurchase>))]
    sealed partial class FileJson : JsonSerializerContext;
}
