using QvUtil;

// What the buttons of the frame do.
public sealed partial class Home
{
    const string NoEvent = "現在行われているイベントがありません";

    /// <summary>Asked in this order, the tabs first; the first one counts.</summary>
    (Func<bool> Tapped, Action Act)[] tabs_, buttons_;

    void ReadTaps()
    {
        if (!ReadTabs()) Read(buttons_);
    }

    bool ReadTabs() => Read(tabs_);

    static bool Read((Func<bool> Tapped, Action Act)[] taps)
    {
        foreach (var (tapped, act) in taps)
        {
            if (!tapped()) continue;
            Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
            act();
            return true;
        }
        return false;
    }

    (Func<bool>, Action)[] MakeTabs() =>
    [
        (() => main_menu_.TapHome, () => Switch(SubScene.Home)),
        (() => main_menu_.TapChara, () =>
        {
            UICharaList.SelectType = DeckStuff.CardType.Chara;
            UICharaList.SelectUID = -1;
            Switch(SubScene.CharaList);
        }),
        (() => main_menu_.TapFoods, () =>
        {
            UIFoodsList.SelectUID = -1;
            Switch(SubScene.FoodsList);
        }),
        (() => main_menu_.TapArms, () =>
        {
            UIArmsList.SelectUID = -1;
            Switch(SubScene.ArmsList);
        }),
        (() => main_menu_.TapShop, () => Switch(SubScene.ShopItems)),
        (() => main_menu_.TapTeam, () => Switch(SubScene.TeamsTop)),
    ];

    (Func<bool>, Action)[] MakeButtons() =>
    [
        (() => home_menu_.TapField, () => Go(GameScene.Field)),
        (() => home_menu_.TapSakeBrewing, () => Go(GameScene.SakeBrewing)),
        (() => home_menu_.TapEvent, OpenEvent),
        (() => home_menu_.TapDedication, () =>
        {
            SakeBrewing.StartSubScene = SakeBrewing.SubScene.SakeList;
            Go(GameScene.SakeBrewing);
        }),
        (() => side_menu_.TapInformation, () =>
            DialogWebView.OpenWebView(
                MasterData.TextSystem[Id.SYSTEM_TEXT.URL_INFORMATION],
                MasterData.TextSystem[Id.SYSTEM_TEXT.HOME_INFO_BTN],
                null)),
        (() => side_menu_.TapSubMenu, () =>
        {
            Switch(SubScene.Home);
            DialogSubMenu.StaticOpen(OnSubMenuEnd);
        }),
        (() => side_menu_.TapPresent, () => DialogPresentBox.StaticOpen(side_menu_.BadgeUpdate)),
        (() => side_menu_.TapChallenge, () => Switch(SubScene.Challenge)),
        (() => header_.TapCurrency, () => DialogCurrencyShop.StaticOpen()),
        (() => header_.TapStaminaRecover, () => DialogStaminaRecover.StaticOpen()),
        (() => header_.TapStaminaTimer, () => header_.SwitchTimer()),
        (() => header_.TapPlayer, EditName),
    ];

    void Switch(SubScene sub_scene) => ChangeSubSceneHome(sub_scene, MainMenu.eButtonType.None);

    void Go(GameScene scene) => this.ChangeScene(scene);

    void OpenEvent()
    {
        if (!UserData.Quest.CheckEvent())
        {
            PopupWrapper.OkWindow(NoEvent, null);
            return;
        }
        UIQuestList.JumpCategory = Id.REGION_CATEGORY.EVENT;
        Go(GameScene.Field);
    }

    void OnSubMenuEnd()
    {
        switch (DialogSubMenu.Instance.Res)
        {
            case DialogSubMenu.Result.Warehouse: Switch(SubScene.Warehouse); break;
            case DialogSubMenu.Result.Config: Switch(SubScene.Config); break;
            case DialogSubMenu.Result.LoginBonus: Switch(SubScene.LoginBonus); break;
        }
    }
}
