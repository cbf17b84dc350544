using Network;

/// <summary>The banners that the server named.</summary>
public sealed class BannerDataList()
    : HoldDataList<BannerData, Api.CommonBannerData>(static record => record.id, static record => new(record))
{
    public int HolderMax => Count;
}
