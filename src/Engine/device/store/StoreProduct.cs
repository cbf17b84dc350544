namespace Engine;

/// <summary>A product with its name and its price as the player reads them.</summary>
public sealed record StoreProduct(string Id, string Name, string Price);
