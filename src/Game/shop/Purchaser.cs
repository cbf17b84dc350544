namespace IAP;

/// <summary>What the store tells about purchases.</summary>
public static class Purchaser
{
    /// <summary>One finished store purchase, as it is reported to the game server.</summary>
    public sealed class TransactionKey
    {
        /// <summary>Row of the pack in the premium-currency shop's table.</summary>
        public int Id;
        public string OrderId;

        /// <summary>The purchase token; "" when the store's receipt can't be read.</summary>
        public string Receipt = "";
        public string Signature;
        public string ReceiptJson;
    }
}
