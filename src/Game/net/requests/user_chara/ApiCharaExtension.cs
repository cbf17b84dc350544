/*
 * Passes an empty body to the base request, since the call needs no arguments; the typed reply
 * brings chara_max and a currency part that may be null.
 */
namespace Network;

/// <summary>Enlarges the character box for premium currency.</summary>
public sealed class ApiCharaExtension : Api<ApiCharaExtension.ResultData>
{
    public const string method = "user_chara/extension";

    public ApiCharaExtension() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int chara_max;
        public CommonCurrencyResultData? currency;
    }
}
