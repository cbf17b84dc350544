using Layers = AeId.LoginBonusLoop;

namespace LoginBonus;

/// <summary>
/// The stamp book of a login bonus: the gift of every day, today's mark and the next big gift. The layouts of both
/// calendars share the indices of all layers but those of their cells.
/// </summary>
/// <param name="layout">Of the calendar.</param>
/// <param name="cells">Days that it has room for.</param>
/// <param name="first">The layers of its first day; those of each later day lie one lower.</param>
public abstract class Calendar<T>(Id.Ae layout, int cells, Calendar<T>.Cell first) : DialogBase<T>
    where T : Calendar<T>, new()
{
    /// <summary>The layers of one day.</summary>
    public readonly record struct Cell(int Icon, int Today, int Effect, int Number, int Stamp);

    const int NextGiftLayer = Layers.ItemIcon16029;

    /// <summary>The <c>frame</c> of a day with a big gift.</summary>
    const int Big = 1;

    Network.Api.CommonLoginBonusResultData data_;

    /// <summary>Today's gift is still to be shown.</summary>
    bool dialog_on_;

    List<MasterLoginBonusDays.Items> items_ = [];
    MasterLoginBonusDays.Items next_item_;
    Qv.Atlas atlas_icon_;
    Qv.AePlayer ae_main_icon_;
    Qv.AePlayer[] ae_com_icon_, ae_com_effect_;

    /// <summary>
    /// Opens the calendar, and with <paramref name="dialog_on"/> today's gift above it. The bonus must have days.
    /// </summary>
    public static void Start(Network.Api.CommonLoginBonusResultData data, bool dialog_on, Action? on_end)
    {
        Instance.data_ = data;
        Instance.dialog_on_ = dialog_on;
        StaticOpen(on_end);
    }

    public override void Load()
    {
        base.Load();
        LoadLayout(layout, Id.Atlas.LoginBonus);
        atlas_icon_ = Own(Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
        ae_main_icon_ = LoadIcon();
        ae_com_icon_ = [.. Enumerable.Range(0, cells).Select(_ => LoadIcon())];
        ae_com_effect_ = [.. Enumerable.Range(0, cells).Select(_ => Own(Id.Ae.LoginEffect))];

        Qv.AePlayer LoadIcon() => Own(Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmall160, atlas_icon_));
    }

    public override void Init() => Label(Layers.PreButtonText, Id.SYSTEM_TEXT.COMMON_CONFIRM);

    public override void DispIn()
    {
        base.DispIn();
        Setting();
        Sound.Se.Play(Id.PkgSe.SE017_sys_chara_evo_end);
    }

    public override void UpdateUI()
    {
        if (dialog_on_)
        {
            dialog_on_ = false;
            GetDialog.Start(data_, null);
        }
        else if (ae_[Layers.PreButton].Tap) Close();
        else if (TappedDay()?.Gift() is { } gift) DialogDetail.Open(gift.Type, gift.Id, null, gift.Quantity);
    }

    public void Setting()
    {
        var bonus = MasterData.LoginBonus[data_.lbid];
        IconUtil.SetBanner(ae_[Layers.BannerArea], bonus.list_banner);
        ae_[Layers.DaysText].String = Calendars.Limit(bonus);
        ae_[Layers.Daysbase].Visible = Calendars.Limit(bonus) != "";
        items_ = Calendars.Days(bonus.id);
        for (var i = 0; i < cells; i++) ShowDay(i);

        // Without a later big gift, or on a day beyond the book, the last day counts as the next one.
        var hasCell = data_.day >= 1 && data_.day <= cells;
        next_item_ = (hasCell ? items_.Skip(data_.day).FirstOrDefault(day => day.frame == Big) : null) ?? items_[^1];
        ShowGift(next_item_, ae_main_icon_, NextGiftLayer);
        Label(Layers.BonusText01, Id.SYSTEM_TEXT.LOGINBONUS_BONUS_TEXT_01, Math.Max(next_item_.day - data_.day, 0));
        Label(Layers.BonusText02, Id.SYSTEM_TEXT.LOGINBONUS_BONUS_TEXT_02);
    }

    Cell CellOf(int index) =>
        new(first.Icon - index, first.Today - index, first.Effect - index, first.Number - index, first.Stamp - index);

    void ShowDay(int index)
    {
        var cell = CellOf(index);
        var used = index < items_.Count;
        ae_[cell.Icon].Visible = ae_[cell.Effect].Visible = ae_[cell.Number].Visible = used;
        ae_[cell.Today].Visible = used && index + 1 == data_.day;
        ae_[cell.Stamp].Visible = used && index + 1 < data_.day;
        if (!used) return;

        ShowGift(items_[index], ae_com_icon_[index], cell.Icon);
        var glitter = ae_[cell.Effect].AePlayer = ae_com_effect_[index];
        if (items_[index].frame == Big) glitter.Play();
        else glitter.Stop();
    }

    void ShowGift(MasterLoginBonusDays.Items day, Qv.AePlayer icon, int host)
    {
        IconUtil.SetRewardIcon(icon, atlas_icon_, day.Gift());
        ae_[host].AePlayer = icon;
    }

    MasterLoginBonusDays.Items? TappedDay()
    {
        if (ae_[NextGiftLayer].Tap) return next_item_;
        for (var i = 0; i < cells; i++)
            if (ae_[CellOf(i).Icon].Tap) return items_[i];
        return null;
    }
}
