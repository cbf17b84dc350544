/*
 * Passes an empty body to the base request, as there is nothing to choose; the reply brings
 * food_max and a currency part that may be null.
 */
namespace Network;

/// <summary>Enlarges the food box for premium currency.</summary>
public sealed class ApiFoodExtension : Api<ApiFoodExtension.ResultData>
{
    public const string method = "user_food/extension";

    public ApiFoodExtension() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int food_max;
        public CommonCurrencyResultData? currency;
    }
}
