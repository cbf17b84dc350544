using QvUtil;
using Layers = AeId.SummonSakeBanner;

/// <summary>The banner of one sake group in the list, with how many of its bottles are held.</summary>
public sealed class SakeElement(MasterSakeGroup.Items group)
    : MarkedElement(Layers.SakeBanner, Layers.SummonSakeBannerSelect)
{
    public int GroupId => group.id;

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        var held = UserData.Sake.GetGroupNum(group.id);
        Ae[Layers.SummonSakeBannerSelect].Visible = Select;
        Ae[Layers.SummonSakeBannerBlack].Visible = held == 0;
        Ae[Layers.SakePossession].String = held.ToString();

        // The cell may still show the banner of another group.
        Ae[Layers.SakeBanner].Visible = false;
        IconUtil.IconTaskSet(Ae[Layers.SakeBanner], group.select_banner);
    }
}
