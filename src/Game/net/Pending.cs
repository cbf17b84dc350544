namespace Network;

/// <summary>What requests tell of the game until the game's own classes stand.</summary>
static class Pending
{
    public const string PROJECT = "tavelin", VERSION = "1.1", RES_VERSION = "1.0", UserID = "";

    public sealed class Purchase
    {
        public int Id;
        public string OrderId, Receipt, Signature, ReceiptJson;
    }
}
