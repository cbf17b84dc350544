/*
 * Sends an empty record and receives tickers, banners and stamina in one reply.
 */
namespace Network;

/// <summary>Fetches what the home screen shows.</summary>
public sealed class ApiHomeLoad : Api<ApiHomeLoad.ResultData>
{
    public const string method = "home/load";

    public ApiHomeLoad() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class HomeBannerData
    {
        public int id;
        public int banner_id;
        public int function_type;
        public string value;
        public int event_id;
    }

    /// <summary>
    /// Banners come in two forms: banners holds whole records, while banner_ids only points to
    /// table rows. stamina is a single record here, not an array as in CommonReceiveResultData.
    /// </summary>
    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonTickerResultData[] tickers;
        public HomeBannerData[] banners;
        public int[] banner_ids; // rows of the home banner table
        public CommonStaminaResultData stamina;
    }
}
