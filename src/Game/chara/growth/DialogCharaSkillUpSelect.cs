/// <summary>
/// Picks the base or the one feed of a skill power-up. Characters that are only for fusion have no part in it.
/// </summary>
public sealed class DialogCharaSkillUpSelect : DialogCharaPicker<DialogCharaSkillUpSelect>
{
    protected override int MostFeeds => 1;

    protected override SortUtil.eList SortList =>
        Status == eStatus.FeedSelect ? SortUtil.eList.CharaSkillFeed : SortUtil.eList.CharaSkillBase;

    protected override bool Offers(CharaData chara) => !chara.IsMix;
}
