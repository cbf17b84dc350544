using Network;

/// <summary>The banners that the server named.</summary>
public sealed class BannerDataList : HoldDataList<BannerData, Api.CommonBannerData>
{
    public int HolderMax => Count;

    protected override long KeyOf(Api.CommonBannerData record) => record.id;

    protected override BannerData Make(Api.CommonBannerData record) => new(record);
}
