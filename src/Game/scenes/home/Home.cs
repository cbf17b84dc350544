using Engine;
using Network;

/// <summary>The player's base between battles: a fixed frame of menus, and one of its screens at a time.</summary>
public sealed partial class Home : GameBaseScene
{
    public enum STEP
    {
        NONE,
        IAP_RESTORE,
        START,
        LOAD,
        FADE_IN,
        MAIN,

        /// <summary>One screen goes, the next one comes.</summary>
        TRANSITION,
        DIALOG,
        NAME_EDIT,
    }

    /// <summary>Its screens. Banners and challenges name them by these names.</summary>
    public enum SubScene
    {
        None,
        Home,
        CharaList,
        CharaMix,
        CharaRankUp,
        CharaSkillUp,
        CharaSell,
        FoodsList,
        FoodsCreate,
        FoodsMix,
        FoodsSell,
        ArmsList,
        ArmsMix,
        ShopItems,
        ShopPack,
        TeamsTop,
        CharacterSummon,
        Infomation,
        Chat,
        Challenge,
        Warehouse,
        Library,
        Config,
        LoginBonus,
    }

    public enum MenuVisibleMode
    {
        AllOn,
        AllOff,
        SideOff,
        HomeOff,
    }

    /// <summary>A screen, and what of the frame shows with it.</summary>
    public readonly record struct SceneInfo(UIBaseHome UI, UIHomeCharacter.Position CharaPos,
        MainMenu.eButtonType ButtonType,
        bool MainMenu, bool SideMenu, bool HomeMenu, bool ReturnButton, bool IsRoot);

    /// <summary>The server's news and banners, kept from one visit to the next within the hour.</summary>
    static ApiHomeLoad.ResultData? home_load_res_;
    static DateTime home_load_time_;

    readonly Dictionary<SubScene, SceneInfo> scene_infos_ = [];
    STEP step_;
    SubScene now_;

    /// <summary>The screen that the player has asked for last; the shown one, unless it is about to go.</summary>
    SubScene next_;

    UIBaseHome ui_now_;

    /// <summary>The screen before: a part of it may still fade.</summary>
    UIBaseHome? ui_last_;

    /// <summary>The first screen has opened; nothing is drawn before.</summary>
    bool init_;

    PlayerHeader header_;
    MainMenu main_menu_;
    SideMenu side_menu_;
    HomeMenu home_menu_;
    UIReturnButton return_button_;
    Ticker ticker_;
    UIHomeCharacter ui_home_chara_;
    UIHomeBg ui_bg_;

    /// <summary>The news page is due.</summary>
    public static bool InformationOn { get; set; }

    /// <summary>The shown screen holds a choice that is not finished: ask before leaving it.</summary>
    public static bool ChangeSubSceneConfirmation { get; set; }

    /// <summary>With which screen the next start begins; None for the usual one.</summary>
    public static SubScene StartSubScene { get; set; }

    /// <summary>The last list screen of a tab since home; the screens behind it lead back there.</summary>
    public static SubScene LastRootSubScene { get; set; }

    /// <summary>Shape of the banners' slides.</summary>
    public Ease BannerCurve { get; set; } = Eases.InOut;

    /// <summary>The shown screen, or None while it changes.</summary>
    public SubScene Current => step_ == STEP.MAIN ? now_ : SubScene.None;

    /// <summary>Between the side menu and the friend's balloon.</summary>
    public override System.Numerics.Vector2? NoticePlace => Current == SubScene.Home ? new(-485, 318) : null;

    public UIBaseHome? CurrentUI => step_ == STEP.MAIN ? ui_now_ : null;

    /// <summary>The next start of the scene asks the server for its news again.</summary>
    public static void ResetTime() => home_load_time_ = DateTime.MinValue;

    protected override void OnStart()
    {
        LibraryPanel.Build();
        ui_home_chara_ = UIHomeCharacter.Create();
        main_menu_ = UIBase.Create<MainMenu>();
        side_menu_ = UIBase.Create<SideMenu>();
        home_menu_ = UIBase.Create<HomeMenu>();
        ui_bg_ = UIBase.Create<UIHomeBg>();
        ticker_ = Ticker.Create();
        header_ = PlayerHeader.Create();
        return_button_ = UIReturnButton.Create();
        AddScreens();
        tabs_ = MakeTabs();
        buttons_ = MakeButtons();
        ChallengeProgress.Init();
        step_ = STEP.START;
    }

    protected override void OnDestroy()
    {
        header_ = null!;
        main_menu_ = null!;
        side_menu_ = null!;
        home_menu_ = null!;
        return_button_ = null!;
        ticker_ = null!;
        ui_home_chara_ = null!;
        ui_now_?.Delete();
        ui_bg_?.Delete();
        scene_infos_.Clear();
        Script.Player.End();
        ChallengeProgress.Delete();
    }

    /// <summary>What has been finished meanwhile shows at once.</summary>
    protected override void OnPause(bool paused)
    {
        if (Current == SubScene.Home) side_menu_.BadgeUpdate();
    }

    void AddScreens()
    {
        const MainMenu.eButtonType home = MainMenu.eButtonType.Home, chara = MainMenu.eButtonType.Chara,
            foods = MainMenu.eButtonType.Foods,
            arms = MainMenu.eButtonType.Arms, shop = MainMenu.eButtonType.Shop, teams = MainMenu.eButtonType.Teams;
        scene_infos_.Add(
            SubScene.Home,
            new(UIBase.Create<UIHome>(), UIHomeCharacter.Position.Center, home, true, true, true, false, false));
        Add<UIBaseDummy>(SubScene.Chat, home, returns: false);
        Add<UIChallenge>(SubScene.Challenge, home);
        Add<UICharaList>(SubScene.CharaList, chara, root: true);
        Add<UICharaMix>(SubScene.CharaMix, chara);
        Add<UICharaRankUp>(SubScene.CharaRankUp, chara);
        Add<UICharaSkillUp>(SubScene.CharaSkillUp, chara);
        Add<UICharaSell>(SubScene.CharaSell, chara);
        Add<UIFoodsList>(SubScene.FoodsList, foods, root: true);
        Add<UIFoodsCreate>(SubScene.FoodsCreate, foods);
        Add<UIFoodsMix>(SubScene.FoodsMix, foods);
        Add<UIFoodsSell>(SubScene.FoodsSell, foods);
        Add<UIArmsList>(SubScene.ArmsList, arms, root: true);
        Add<UIArmsMix>(SubScene.ArmsMix, arms);
        Add<UIShopItems>(SubScene.ShopItems, shop, root: true);
        Add<UIShopPack>(SubScene.ShopPack, shop);
        Add<UITeamsTop>(SubScene.TeamsTop, teams, root: true);
        Add<UIWareHouse>(SubScene.Warehouse, home);
        Add<UIHomeLibrary>(SubScene.Library, home);
        Add<UIOption>(SubScene.Config, home);
        Add<UILoginBonus>(SubScene.LoginBonus, home, footer: false, returns: false);
    }

    /// <summary>A screen without the figure and the buttons of home.</summary>
    void Add<T>(SubScene key, MainMenu.eButtonType tab, bool footer = true, bool returns = true, bool root = false)
        where T : UIBaseHome, new() =>
        scene_infos_.Add(
            key, new(UIBase.Create<T>(), UIHomeCharacter.Position.None, tab, footer, false, false, returns, root));
}
