using Layers = AeId.LoginbonusDialog;

namespace LoginBonus;

/// <summary>Shows today's gift of a login bonus. The server has put it into the present box.</summary>
public sealed class GetDialog : DialogBase<GetDialog>
{
    Network.Api.CommonLoginBonusResultData data_;
    Qv.Atlas atlas_icon_;
    Qv.AePlayer ae_icon_;

    public static void Start(Network.Api.CommonLoginBonusResultData data, Action? on_end)
    {
        Instance.data_ = data;
        StaticOpen(on_end);
    }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.LoginbonusDialog, Id.Atlas.LoginBonus);
        atlas_icon_ = Own(Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
        ae_icon_ = Own(Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmall160, atlas_icon_));
    }

    public override void Init()
    {
        Label(Layers.PreButtonText, Id.SYSTEM_TEXT.COMMON_CONFIRM);
        Label(Layers.NoteText, Id.SYSTEM_TEXT.LOGINBONUS_SENT);
    }

    public override void DispIn()
    {
        base.DispIn();
        Setting();
        Sound.Se.Play(Id.PkgSe.SE038_sys_strong_sound);
    }

    public override void UpdateUI()
    {
        if (ae_[Layers.PreButton].Tap) Close();
    }

    /// <summary>A day without a row shows nothing.</summary>
    public void Setting()
    {
        var today = Calendars.Days(data_.lbid).Find(day => day.day == data_.day);
        ae_[Layers.ItemNameText].String = today?.Gift().Name ?? "";
        ae_[Layers.ItemText].String = today?.present_text ?? "";
        ae_[Layers.ItemIcon160].AePlayer = today == null ? null : ae_icon_;
        if (today != null) IconUtil.SetRewardIcon(ae_icon_, atlas_icon_, today.Gift());
    }
}
