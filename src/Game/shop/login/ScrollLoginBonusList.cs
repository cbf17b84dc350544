using Layers = AeId.LoginbonusListCell;

namespace LoginBonus;

/// <summary>The running login bonuses, each with its banner, its title and its end.</summary>
public sealed class ScrollLoginBonusList : RowList<Network.Api.CommonLoginBonusResultData>
{
    protected override (int, eTapState)[] TapLayers { get; } =
        [(Layers.BannerArea, eTapState.Tap), (Layers.BonusRow, eTapState.Tap)];

    protected override void Draw(Network.Api.CommonLoginBonusResultData state, Qv.AePlayer cell, Qv.Atlas atlas)
    {
        var bonus = MasterData.LoginBonus[state.lbid];
        var limit = Calendars.Limit(bonus);
        cell[Layers.LoginBonusNameText].String = bonus.title;
        IconUtil.SetBanner(cell[Layers.BannerArea], bonus.list_banner);
        cell[Layers.Daysbase].Visible = cell[Layers.DaysText].Visible = limit != "";
        cell[Layers.DaysText].String = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.PRESENT_LIST_DEADLINE, limit);
    }
}
