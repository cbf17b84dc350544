namespace Engine;

/// <summary>What a store tells the game.</summary>
public interface IStoreListener
{
    void OnInitializeFailed();

    /// <summary>A purchase has been paid. It stays pending until it is confirmed.</summary>
    void ProcessPurchase(StorePurchase purchase);

    void OnPurchaseFailed(string productId, PurchaseFailure reason);

    void OnInitialized();
}
