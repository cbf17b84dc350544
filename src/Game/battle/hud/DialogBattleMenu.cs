using Network;
using Layers = AeId.DialogBattleSystem;
using Text = Id.SYSTEM_TEXT;

/// <summary>
/// The menu of a paused battle: retire, resume, and three switches that act at once and are stored on resuming.
/// </summary>
public sealed class DialogBattleMenu : DialogBase<DialogBattleMenu>
{
    /// <summary>One of the two buttons of a switch: where it is touched, its lit look and its caption.</summary>
    readonly record struct Choice(int Area, int Lit, int Caption);

    sealed record Switch(int Caption, Text Text, Choice On, Choice Off, Func<bool> Get, Action<bool> Set);

    readonly Switch[] switches_;
    BattleCore battle_;

    public DialogBattleMenu() => switches_ =
    [
        new(Layers.EffectText, Text.BATTLE_MENU_EFFECT_LABEL,
            new(Layers.EffectOnButtonOff, Layers.EffectOnButtonOn, Layers.EffectOnButtonText),
            new(Layers.EffectOffButtonOff, Layers.EffectOffButtonOn, Layers.EffectOffButtonText),
            () => EffectManager.Enable, on => EffectManager.Enable = on),
        new(Layers.DamageText, Text.BATTLE_MENU_DAMAGE_LABEL,
            new(Layers.DamageOnButtonOff, Layers.DamageOnButtonOn, Layers.DamageOnButtonText),
            new(Layers.DamageOffButtonOff, Layers.DamageOffButtonOn, Layers.DamageOffButtonText),
            () => battle_!.Indicater.Enable, on => battle_!.Indicater.Enable = on),
        new(Layers.SkillText, Text.BATTLE_MENU_SKILL_LABEL,
            new(Layers.SkillOnButtonOff, Layers.SkillOnButtonOn, Layers.SkillOnButtonText),
            new(Layers.SkillOffButtonOff, Layers.SkillOffButtonOn, Layers.SkillOffButtonText),
            () => battle_!.BattleCam.EnableFocus, on => battle_!.BattleCam.EnableFocus = on),
    ];

    /// <summary>The player has confirmed to retire.</summary>
    public bool IsExit { get; private set; }

    static OptionData Saved => SaveLoad.Data.Option;

    public void Setup(BattleCore battle)
    {
        battle_ = battle;
        IsExit = false;
        if (!load_check_) Load();
    }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.DialogBattleSystem, Id.Atlas.Dialog);
    }

    public override void Init()
    {
        ae_.UnscaleTime = true;
        Label(Layers.InterruptButtonText, Text.BATTLE_MENU_RETIRE_BTN);
        Label(Layers.ResumeButtonText, Text.BATTLE_MENU_RESUME_BTN);
        foreach (var row in switches_)
        {
            Label(row.Caption, row.Text);
            Label(row.On.Caption, Text.BATTLE_MENU_ON_BTN);
            Label(row.Off.Caption, Text.BATTLE_MENU_OFF_BTN);
        }
    }

    public override void DispIn()
    {
        base.DispIn();
        foreach (var row in switches_) Light(row);
        IsExit = false;
    }

    public override void UpdateUI()
    {
        if (Tapped(Layers.InterruptButton))
            PopupWrapper.YesNoWindow(MasterData.TextSystem[Text.BATTLE_INTERRUPTION], null, Retire);
        else if (ae_[Layers.ResumeButton].Tap) Resume();
        else UpdateSwitches();
    }

    /// <summary>Whether a switch differs from the saved options.</summary>
    public bool CheckChange() =>
        EffectManager.Enable != Saved.EffectDisp
        || battle_.Indicater.Enable != Saved.DamageDisp
        || battle_.BattleCam.EnableFocus != Saved.SkillDisp;

    void UpdateSwitches()
    {
        foreach (var row in switches_)
        {
            var on = Tapped(row.On.Area);
            if (!on && !Tapped(row.Off.Area)) continue;
            row.Set(on);
            Light(row);
            return;
        }
    }

    void Light(Switch row)
    {
        ae_[row.On.Lit].Visible = row.Get();
        ae_[row.Off.Lit].Visible = !row.Get();
    }

    void Retire()
    {
        IsExit = true;
        Close();
    }

    void Resume()
    {
        if (!CheckChange())
        {
            Leave();
            return;
        }
        Saved.EffectDisp = EffectManager.Enable;
        Saved.DamageDisp = battle_.Indicater.Enable;
        Saved.SkillDisp = battle_.BattleCam.EnableFocus;
        SaveLoad.Save();
        WebUtility.Connect(new ApiChangeOption(Saved.SendData()), _ => Leave());
    }

    void Leave()
    {
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        Close();
    }
}
