/// <summary>Picks the base of a fusion, which must be able to grow, or up to ten feeds.</summary>
public sealed class DialogCharaMixSelect : DialogCharaPicker<DialogCharaMixSelect>
{
    protected override int MostFeeds => FeedKind.Most;

    protected override SortUtil.eList SortList =>
        Status == eStatus.FeedSelect ? SortUtil.eList.CharaMixFeed : SortUtil.eList.CharaMixBase;

    protected override bool Offers(CharaData chara) => Status == eStatus.FeedSelect || !chara.IsLvCap;
}
