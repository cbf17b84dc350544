/*
 * Posts an empty body to user_card/extension, so the caller can't choose an amount.
 */
namespace Network;

/// <summary>Enlarges the card box for premium currency.</summary>
public sealed class ApiCardExtension : Api<ApiCardExtension.ResultData>
{
    public const string method = "user_card/extension";

    public ApiCardExtension() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        /// <summary>
        /// The size of the box, a field that ApiLogin's reply has too.
        /// </summary>
        public int card_max;
        public CommonCurrencyResultData? currency;
    }
}
