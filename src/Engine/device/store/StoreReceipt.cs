using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// Proof of a purchase: its data as JSON text, and the store's signature of that text. The store writes it, the game
/// passes it on, the server checks it.
/// </summary>
public sealed record StoreReceipt(string Json, string Signature)
{
    public string? OrderId => Member(Json, "orderId");

    public string? ProductId => Member(Json, "productId");

    public string? PurchaseToken => Member(Json, "purchaseToken");

    public string? DeveloperPayload => Member(Json, "developerPayload");

    public static StoreReceipt Sign(byte[] key, string orderId, string productId, string token, string payload)
    {
        var json = new JsonObject
        {
            ["orderId"] = orderId,
            ["productId"] = productId,
            ["purchaseToken"] = token,
            ["developerPayload"] = payload,
        }.ToJsonString();
        return new(json, SignatureOf(key, json));
    }

    /// <summary>Null when the text is no receipt.</summary>
    public static StoreReceipt? Read(string text)
    {
        var payload = Member(text, "Payload") ?? "";
        return Member(payload, "json") is { } json && Member(payload, "signature") is { } signature
            ? new(json, signature)
            : null;
    }

    public string Write()
    {
        var payload = new JsonObject { ["json"] = Json, ["signature"] = Signature };
        return new JsonObject { ["Payload"] = payload.ToJsonString() }.ToJsonString();
    }

    public bool IsSignedWith(byte[] key) => CryptographicOperations.FixedTimeEquals(
        Encoding.UTF8.GetBytes(SignatureOf(key, Json)), Encoding.UTF8.GetBytes(Signature));

    static string SignatureOf(byte[] key, string json) =>
        Convert.ToBase64String(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(json)));

    /// <summary>A text member of a JSON object; null for anything else.</summary>
    static string? Member(string json, string name)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            return document.RootElement.TryGetProperty(name, out var value) ? value.GetString() : null;
        }
        catch (Exception wrong) when (wrong is JsonException or InvalidOperationException)
        {
            return null;
        }
    }
}
