using Engine;
using QvUtil;
using Layers = AeId.Challenge;

/// <summary>The collection book: every character and every kind of arms that the player has ever owned.</summary>
public sealed class UIHomeLibrary : UIBaseHome
{
    enum Step
    {
        None,
        Start,
        Main,
        ListIn,
        Back,
        Wait,
    }

    /// <summary>The tab that shows.</summary>
    public enum eToggleState
    {
        Chara,
        Arms,
    }

    /// <summary>Parts of the panel, by their number.</summary>
    enum eToggles
    {
        Group,
        Chara,
        Arms,
    }

    /// <summary>Layers and captions of the tabs.</summary>
    static readonly (int Button, int Text, Id.SYSTEM_TEXT Caption)[] tabs_ =
    [
        (Layers.NomalButton, Layers.NomalText, Id.SYSTEM_TEXT.CHARA_LIST_TAB_CHARA),
        (Layers.DailyButton, Layers.DailyText, Id.SYSTEM_TEXT.FIELD_SORTIE_ARMS_LABEL),
    ];

    static UIHomeLibrary s_Instance;

    Step step_;
    SceneObject UIBase;
    ToggleGroup ToggleGroup;
    Toggle Toggle1, Toggle2;
    LibraryList[] lists_ = [];

    public static UIHomeLibrary Instance => s_Instance;

    /// <summary>The book has been fetched since the game began. What is gained later is added by itself.</summary>
    public static bool SendingFlag { get; set; }

    public eToggleState ToggleState { get; private set; }

    LibraryList List => lists_[(int)ToggleState];

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.Challenge, Id.Atlas.Challenge);
        UIBase = LibraryPanel.Find();
        var parts = UIBase.Get<ObjectLinker>()!;
        ToggleGroup = parts.GetObject<ToggleGroup>((int)eToggles.Group)!;
        Toggle1 = parts.GetObject<Toggle>((int)eToggles.Chara)!;
        Toggle2 = parts.GetObject<Toggle>((int)eToggles.Arms)!;
        Toggle1.Group = Toggle2.Group = ToggleGroup;
        lists_ = LibraryPanel.Lists(parts);
        foreach (var list in lists_) list.Load();
        step_ = Step.Start;
    }

    public override void Init()
    {
        ae_.VisibleReset(false, false);
        ae_.SetVisible([Layers.WishPaper, Layers.TitleSign, Layers.Title], true);
        ae_[Layers.Title].Texture = atlas_[AtlasId.Challenge.TitleBook];
        foreach (var (button, text, _) in tabs_) ae_[button].Visible = ae_[text].Visible = true;
    }

    public override void DispIn()
    {
        base.DispIn();
        ToggleChange(eToggleState.Chara);
    }

    public override void UpdateUI()
    {
        switch (step_)
        {
            case Step.Start when Ready:
                Begin();
                break;
            case Step.ListIn:
                // Hidden layers have no place yet.
                ae_.UpdatePos();
                Place(Toggle1, ae_[Layers.NomalButton]);
                Place(Toggle2, ae_[Layers.DailyButton]);
                foreach (var list in lists_)
                {
                    list.SetArea(ae_[Layers.ChallengeListPos]);
                    list.Fill();
                }
                ToggleChange(eToggleState.Chara);
                UIBase.Active = true;
                step_ = Step.Main;
                break;
            case Step.Main when Cancelled(ReturnButton.Tap):
                step_ = Step.Back;
                ChangeSubScene(Home.SubScene.Home);
                break;
            case Step.Main:
                List.AnswerTouch();
                break;
        }
    }

    public void ToggleChange(eToggleState state)
    {
        ToggleState = state;
        (state == eToggleState.Chara ? Toggle1 : Toggle2).On = true;
        ShowTabs();
    }

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.BACK);
        ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        if (step_ != Step.Main) return;
        // Touches of a dialog or a window are not meant for the tabs.
        Toggle1.Interactable = Toggle2.Interactable = Qv.Touch.Enable;
        List.Disp();
    }

    public override void Clear()
    {
        step_ = Step.Start;
        UIBase.Active = false;
        Toggle1.Changed -= CharaTapped;
        Toggle2.Changed -= ArmsTapped;
        HomeInst.ApplyDispCharacter(true);
    }

    public override void Delete()
    {
        base.Delete();
        if (s_Instance == this) s_Instance = null!;
    }

    protected override void OnCreate() => s_Instance = this;

    static void Place(Toggle tab, Qv.AeLayer layer)
    {
        tab.Object.LocalPosition = new(layer.Centre(), 0);
        tab.Object.Size = new(layer.W, layer.H);
    }

    void Begin()
    {
        Toggle1.Changed += CharaTapped;
        Toggle2.Changed += ArmsTapped;
        step_ = Step.ListIn;
        if (SendingFlag) return;
        step_ = Step.None;
        HomeInst.ApplyDispCharacter(false);
        CallApi.GetLibraryList(() =>
        {
            SendingFlag = true;
            step_ = Step.ListIn;
        });
    }

    void CharaTapped(bool on) => TabTapped(on, eToggleState.Chara);

    void ArmsTapped(bool on) => TabTapped(on, eToggleState.Arms);

    void TabTapped(bool on, eToggleState state)
    {
        if (Tapped(on && ToggleState != state)) ToggleChange(state);
    }

    /// <summary>The open tab belongs to the page; each tells how full its part of the book is.</summary>
    void ShowTabs()
    {
        for (var i = 0; i < tabs_.Length; i++)
        {
            var (button, text, caption) = tabs_[i];
            var open = i == (int)ToggleState;
            ae_[button].Texture = atlas_[open
                ? AtlasId.Challenge.ChallengeStoryFrameOn
                : AtlasId.Challenge.ChallengeStoryFrame];
            ae_[text].String = lists_[i].CurrentItemNum > 0 && lists_[i].Found > 0
                ? $"{MasterData.TextSystem[caption]} {lists_[i].Found}/{lists_[i].CurrentItemNum}"
                : MasterData.TextSystem[caption];
            lists_[i].Object.Active = open;
        }
    }
}
