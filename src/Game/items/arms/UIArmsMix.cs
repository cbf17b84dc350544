using Network;
using QvUtil;
using Effect = AeId.ArmsStrengthenEffect;
using Layers = AeId.ArmsStrengthen;
using Sprites = AtlasId.ArmsScene;
using Text = Id.SYSTEM_TEXT;

/// <summary>
/// The forge: raises power, cool time or uses of a stack of arms by one level, for some of its pieces and credit.
/// </summary>
public sealed class UIArmsMix : UIBaseWorkshop
{
    /// <summary>A value that has a plate on the screen, and the layers of the effect that tell its gain.</summary>
    sealed record Row(ArmsLvType Type, Text Name, int Mark, int Place, int GainMark, int GainText);

    /// <summary>The fourth value, extra, has no place here.</summary>
    static readonly Row[] rows_ =
    [
        new(ArmsLvType.Power, Text.ARMS_MENU_POWER, Sprites.MarkSword,
            Layers.ArmsStatusPos01, Effect.ArmsStrengthenEF04_1, Effect.Upvalue_1),
        new(ArmsLvType.CoolTime, Text.ARMS_MENU_COOLTIME, Sprites.MarkClock,
            Layers.ArmsStatusPos02, Effect.ArmsStrengthenEF04_2, Effect.Upvalue_2),
        new(ArmsLvType.UseCount, Text.ARMS_MENU_USECOUNT, Sprites.MarkTimes,
            Layers.ArmsStatusPos03, Effect.ArmsStrengthenEF04_3, Effect.Upvalue_3),
    ];

    static readonly int[] held_layers_ =
        [Layers.PossessionLine, Layers.PossessionMark, Layers.PossessionText, Layers.PossessionNum];

    /// <summary>What stands in place of the plates while no arms are chosen.</summary>
    static readonly int[] vacant_layers_ = [Layers.VacantPaper, Layers.VacantForge, Layers.VacantText];

    ArmsPanel panel_;
    Qv.AePlayer[] plate_ae_;
    ArmsStatusPlate[] plates_;
    Qv.AePlayer effect_;

    bool BaseCharaTap => ae_[Layers.ArmsIconPos].Tap || ae_[Layers.ChangeButton].Tap || ae_[Layers.UnselectedFrame].Tap;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.ArmsStrengthen, Id.Atlas.ArmsScene);
        panel_ = Own(new ArmsPanel(ae_));
        plate_ae_ = [.. rows_.Select(_ => Own(Id.Ae.ArmsStatus))];
        effect_ = Own(Id.Ae.ArmsStrengthenEffect);
    }

    public override void Init()
    {
        Label(Layers.ChangeButtonText, Text.COMMON_CHANGE);
        Label(Layers.VacantText, Text.ARMS_MENU_SELECT_MSG);
        plates_ = [.. rows_.Zip(plate_ae_, (row, ae) => new ArmsStatusPlate(ae, atlas_, row.Type, row.Name, row.Mark))];
        for (var i = 0; i < rows_.Length; i++) ae_[rows_[i].Place].AePlayer = plate_ae_[i];
    }

    public override void DispIn()
    {
        base.DispIn();
        InfoWindowUpdate(UIArmsList.SelectUID);
    }

    // The effect holds nobody up: the next stroke may follow at once.
    protected override void UpdateWork()
    {
        if (Tapped(BaseCharaTap)) PickArms();
        else if (Cancelled(ReturnButton.Tap)) LeaveFor(LastList(otherwise: Home.SubScene.ArmsList));
        else if (Array.Find(plates_, static plate => plate.Tap) is { } plate) PowerUp(plate.Type);
    }

    public override void DispOut()
    {
        base.DispOut();
        effect_.Stop();
    }

    public override void Disp()
    {
        base.Disp();
        if (Ready) effect_.Disp();
    }

    /// <summary>What the next level of a value adds; nothing when it is too little to be shown.</summary>
    static string Gain(ArmsData arms, ArmsLvType type)
    {
        var texts = MasterData.TextSystem;
        if (type == ArmsLvType.CoolTime)
        {
            var saved = arms.CoolTime - arms.NextCoolTime;
            return saved >= .1 ? texts[Text.COMMON_MINUS] + saved.ToString("F1") : "";
        }
        var added = type == ArmsLvType.Power ? arms.NextPower - arms.Power : arms.NextUseCount - arms.UseCount;
        return added > 0 ? texts[Text.COMMON_PLUS] + added : "";
    }

    void InfoWindowUpdate(long uid)
    {
        panel_.Show(uid);
        var arms = panel_.Arms;
        ae_.SetVisible(held_layers_, arms != null);
        ae_.SetVisible(vacant_layers_, arms == null);
        if (arms?.ExtraLv > 0) ae_[Layers.DescriptionText].String = arms.Mst.text2;
        ae_[Layers.CreditNum].String = UserData.Player.DispCredit.ToString();
        foreach (var plate in plates_) plate.Show(arms);
    }

    /// <summary>The choice holds for this visit only: the list keeps its own.</summary>
    void PickArms()
    {
        var picker = DialogArmsMix.Instance;
        picker.SelectUid = panel_.Arms?.UID ?? -1;
        DialogArmsMix.StaticOpen(() =>
        {
            if (picker.Decide) InfoWindowUpdate(picker.SelectUid);
        });
    }

    void PowerUp(ArmsLvType type)
    {
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        var arms = panel_.Arms!;
        var request = new ApiArmPowerUp(arms.UID, (ApiArmPowerUp.PowerUpParam)type);
        WebUtility.Connect(request, _ =>
        {
            // Gain and price are read while the stack still has its old level.
            SetupEffect(arms, type);
            UserData.Player.ReduceCredit(arms.NextCost(type)!.money);
            UserData.Arms.SetData(request.Result.arm);
            Sound.Se.Play(Id.PkgSe.SE015_sys_level_up);
            effect_.PlayOnce();
            InfoWindowUpdate(arms.UID);
        });
    }

    void SetupEffect(ArmsData arms, ArmsLvType type)
    {
        foreach (var row in rows_)
        {
            effect_[row.GainMark].Visible = row.Type == type;
            effect_[row.GainText].String = row.Type == type ? Gain(arms, type) : "";
        }
    }
}
