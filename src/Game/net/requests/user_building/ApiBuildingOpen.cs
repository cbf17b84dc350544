/*
 * Posts an empty body to user_building/open_building; with no id sent, the choice of building is
 * the server's. Building and currency can both be null.
 */
namespace Network;

/// <summary>Opens the next building for premium currency.</summary>
public sealed class ApiBuildingOpen : Api<ApiBuildingOpen.ResultData>
{
    public const string method = "user_building/open_building";

    public ApiBuildingOpen() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonBuildingResultData? building;
        public CommonCurrencyResultData? currency;
    }
}
