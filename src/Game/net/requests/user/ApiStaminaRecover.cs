/*
 * Sends an item uid to user/stamina_recover and returns the new stamina.
 */
namespace Network;

/// <summary>Recovers stamina for an item or premium currency.</summary>
public sealed class ApiStaminaRecover : Api<ApiStaminaRecover.ResultData>
{
    public const string method = "user/stamina_recover";

    public ApiStaminaRecover(long itemUid) : base(method, new SendData { item_uid = itemUid }) { }

    [WireRecord]
    public sealed class SendData
    {
        /// <summary>
        /// For example, new ApiStaminaRecover(-1) asks for premium currency; other requests, such
        /// as ApiTutorialReroll, use 0 for that, so don't share the value.
        /// </summary>
        public long item_uid; // -1 pays with premium currency
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonStaminaResultData stamina;
        public CommonCurrencyResultData? currency;
        public CommonItemResultData? item;
    }
}
