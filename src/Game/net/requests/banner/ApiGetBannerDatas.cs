namespace Network;

/// <summary>Fetches every banner.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiGetBannerDatas : Api<ApiGetBannerDatas.ResultData>
{
    public const string method = "Banner/get_banners";

    public ApiGetBannerDatas() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonBannerData[] banners; }
}
