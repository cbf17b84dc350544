namespace Engine;

/// <summary>A paid purchase. <see cref="StoreReceipt"/> reads its receipt.</summary>
public sealed record StorePurchase(string OrderId, string ProductId, string Receipt);
