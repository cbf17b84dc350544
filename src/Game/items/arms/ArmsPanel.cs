using Layers = AeId.ArmsList;

/// <summary>
/// Shows one stack of arms: icon, name, how many are held, the three values and the description.
/// It works on the layouts ArmsList and ArmsStrengthen, which name these layers alike.
/// </summary>
public sealed class ArmsPanel : IScreenPart
{
    static readonly (string Layer, Id.SYSTEM_TEXT Text)[] captions_ =
    [
        (nameof(Layers.PossessionText), Id.SYSTEM_TEXT.ARMS_MENU_HAVE),
        (nameof(Layers.StatusPowerText), Id.SYSTEM_TEXT.ARMS_MENU_POWER),
        (nameof(Layers.StatusCooltimeText), Id.SYSTEM_TEXT.ARMS_MENU_COOLTIME),
        (nameof(Layers.StatusUsecountText), Id.SYSTEM_TEXT.ARMS_MENU_USECOUNT),
    ];

    static readonly (string Layer, Func<ArmsData, string> Text)[] values_ =
    [
        (nameof(Layers.PossessionNum), static arms => arms.DispQuantity.ToString()),
        (nameof(Layers.StatusPowerNum), static arms => arms.Power.ToString()),
        (nameof(Layers.StatusCooltimeNum), static arms => arms.CoolTime.ToString("F1")),
        (nameof(Layers.StatusUsecountNum), static arms => arms.UseCount.ToString()),
        (nameof(Layers.DescriptionText), static arms => arms.Mst.text),
    ];

    readonly Qv.AePlayer host_;
    readonly Qv.Atlas icon_atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon);
    readonly Qv.AePlayer icon_;

    /// <summary>Starts loading the icon; the host may still be loading too.</summary>
    public ArmsPanel(Qv.AePlayer host)
    {
        host_ = host;
        icon_ = Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmall192, icon_atlas_);
    }

    public bool Ready => icon_.Ready && icon_atlas_.Ready;

    /// <summary>The stack shown; null for none.</summary>
    public ArmsData? Arms { get; private set; }

    /// <summary>
    /// Shows a stack, and with it the power-up button where the layout has one. A uid that isn't held counts as none.
    /// </summary>
    public void Show(long uid)
    {
        Arms = UserData.Arms.GetAllowNull(uid);
        var texts = MasterData.TextSystem;
        var place = host_[nameof(Layers.ArmsIconPos)];
        place.AePlayer = icon_;
        place.Visible = Arms != null;
        if (Arms != null) IconUtil.SetArmsIcon(icon_, icon_atlas_, uid);
        host_[nameof(Layers.ArmsNameText)].String = Arms?.Name ?? texts[Id.SYSTEM_TEXT.ARMS_MENU_SELECT_MSG];
        foreach (var (layer, text) in captions_) host_[layer].String = texts[text];
        foreach (var (layer, text) in values_)
            host_[layer].String = Arms == null ? texts[Id.SYSTEM_TEXT.COMMON_EMPTY] : text(Arms);

        if (!host_.CheckLayerName(nameof(Layers.ArmsStrengthenButton))) return;
        host_[Layers.ArmsStrengthenButtonText].String = texts[Id.SYSTEM_TEXT.CHARA_LIST_MIX_BTN];
        host_[Layers.ArmsStrengthenButton].Visible = host_[Layers.ArmsStrengthenButtonText].Visible = Arms != null;
    }

    public void Delete() => icon_.Delete();
}
