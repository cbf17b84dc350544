using Network;

// The scene's steps, from its start to the taps of the player.
public sealed partial class Home
{
    /// <summary>Seconds until the scene is uncovered.</summary>
    const float Uncover = .5f;

    static bool IsLoading => Loader.System.Loading || Network.System.Active;

    public override void UpdateScene()
    {
        switch (step_)
        {
            case STEP.IAP_RESTORE:
                RestorePurchase();
                break;
            case STEP.START:
                Begin();
                break;
            case STEP.LOAD when !IsLoading:
                Show();
                break;
            case STEP.FADE_IN when !LoaderScreen.IsBusy:
                step_ = STEP.MAIN;
                break;
            case STEP.MAIN when !Network.System.Active:
                if (IAP.InAppPurchase.IsRestore && !Popup.System.Active && !GameDialog.Active) step_ = STEP.IAP_RESTORE;
                else ReadTaps();
                break;
            case STEP.TRANSITION:
                ReadTabs();
                break;
            case STEP.NAME_EDIT:
                ReadName();
                break;
        }
        if (init_ && !IsLeaving) ui_now_.UpdateMain();
    }

    public override void DispScene()
    {
        if (!init_) return;
        ui_bg_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        main_menu_.Disp();
        side_menu_.Disp();
        home_menu_.Disp();
        if (ui_last_ is { IsFading: true } && ui_last_ != ui_now_) ui_last_.Draw();
        ui_now_.Draw();
        ticker_.Draw();
        header_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        return_button_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    /// <summary>Asks the server for what is out of date, and loads the first screen with the frame.</summary>
    void Begin()
    {
        foreach (var row in scene_infos_.Values)
            row.UI.InitHome(this, ui_home_chara_, return_button_, QvUtil.UiCamera.Cam);
        CallApi.GetServerTime(false, null);
        if (GameUtil.CheckHour(home_load_time_)) LoadNews();
        if (UserData.Quest.ForceUpdate || GameUtil.CheckHour(UserData.Quest.UpdateTime)) CallApi.GetOpenedQuest(null);
        ui_bg_.Load();
        now_ = next_ = FirstScreen();
        RememberList(now_);
        StartSubScene = SubScene.None;
        ui_now_ = scene_infos_[now_].UI;
        ui_now_.Load();
        ui_bg_.Change(now_);
        // Its banners are made ready with the frame.
        if (now_ != SubScene.Home) scene_infos_[SubScene.Home].UI.Load();
        foreach (var bar in new UIBaseBar[] { main_menu_, side_menu_, home_menu_, header_, ticker_, return_button_ })
            bar.Load();
        if (UserData.FavoriteChara is { } chara) ui_home_chara_.LoadChara(chara.UID, false);
        step_ = STEP.LOAD;
    }

    static void LoadNews()
    {
        var request = new ApiHomeLoad();
        WebUtility.Connect(request, _ =>
        {
            home_load_res_ = request.Result;
            home_load_time_ = GameUtil.NowTime;
            UserData.Player.SetStamina(request.Result.stamina);
        });
    }

    SubScene FirstScreen()
    {
        if (!UserData.Tutorial.FirstEnd) return SubScene.Home;
        if (scene_infos_.ContainsKey(StartSubScene)) return StartSubScene;
        return UserData.LoginBonus.On ? SubScene.LoginBonus : SubScene.Home;
    }

    void Show()
    {
        ui_bg_.Open();
        ui_home_chara_.Visible = true;
        ticker_.SetTickerText(home_load_res_?.tickers);
        ((UIHome)scene_infos_[SubScene.Home].UI).SetupBanner(home_load_res_?.banner_ids, BannerCurve);
        SoundUtil.BgmPlay(SoundUtil.GetHomeBgm());
        ui_now_.Open();
        ApplyDispMenu(scene_infos_[now_]);
        main_menu_.FooterButtonActive(scene_infos_[now_].ButtonType);
        LoaderScreen.In(LoaderScreen.Mode.None, Uncover);
        init_ = true;
        step_ = STEP.FADE_IN;
    }

    void RestorePurchase()
    {
        IAP.InAppPurchase.Update();
        if (!IAP.InAppPurchase.Done) return;
        step_ = STEP.MAIN;
        PopupWrapper.OkWindow(IAP.InAppPurchase.Message, null);
    }
}
