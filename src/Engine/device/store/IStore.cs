namespace Engine;

/// <summary>A store that sells consumable products. It calls its listener only from <see cref="Update"/>.</summary>
public interface IStore
{
    /// <summary>
    /// Paid purchases that are not confirmed yet, oldest first; also those of earlier runs of the program.
    /// </summary>
    IReadOnlyList<StorePurchase> Pending { get; }

    /// <summary>Registers the products; the listener hears whether the store can be used.</summary>
    void Initialize(IEnumerable<StoreProduct> products, IStoreListener listener);

    /// <summary>The product as the store sells it; null when it doesn't.</summary>
    StoreProduct? Find(string productId);

    /// <summary>Starts a purchase. The payload comes back in the receipt.</summary>
    void Purchase(string productId, string payload = "");

    /// <summary>The goods have been handed out: the purchase is pending no more.</summary>
    void Confirm(string orderId);

    /// <summary>Once a frame.</summary>
    void Update();
}
