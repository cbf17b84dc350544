using QvUtil;
using Layers = AeId.Home;

/// <summary>The home screen itself: the character speaks, banners go by, and once a day the news open.</summary>
public sealed class UIHome : UIBaseHome
{
    enum BalloonState
    {
        None,

        /// <summary>The voice is heard.</summary>
        Talk,

        /// <summary>It has ended; the balloon stays a little.</summary>
        Stop,
    }

    const string NewsTitle = "お知らせ";

    /// <summary>Room for a line in the balloon.</summary>
    const float TalkWidth = 540;

    /// <summary>The news are due again each day from this hour on.</summary>
    const int NewsHour = 4;

    /// <summary>Seconds in which the friend falls silent when the screen goes.</summary>
    const float VoiceFade = .25f;

    static readonly int[] balloon_ = [Layers.TalkFrame, Layers.CharaName, Layers.CharaTalk, Layers.TextNextButton];

    /// <summary>Until home has been seen for the first time since the program began.</summary>
    static bool s_is_login_ = true;

    BalloonState balloon_state_;
    UIBanner ui_banner_;
    Qv.Task? task_;

    /// <summary>Seconds until the character speaks by itself, and for which the balloon still stays.</summary>
    float timer_, balloon_timer_;

    /// <summary>The character may speak: no story plays.</summary>
    bool balloon_enable_;

    bool story_playing_;

    public bool BannerActive =>
        ui_banner_ is { BannerData.Length: > 0 } && UserData.Tutorial is not { FirstEnd: false };

    /// <summary>The balloon was tapped in this frame.</summary>
    public bool Tap => Ready && ae_[Layers.TalkFrame].Tap;

    /// <summary>Once, when the screen is loaded. Banners that the tables don't know are left out.</summary>
    public void SetupBanner(int[]? banner_data, Engine.Ease curve)
    {
        ae_.UpdatePos();
        ui_banner_.BannerData = Array.FindAll(banner_data ?? [], MasterData.HomeBanner.ContainsKey);
        ui_banner_.BannerCurve = curve;
        ui_banner_.BannerArea = ae_[Layers.BannerArea];
        ui_banner_.PageArea = ae_[Layers.BannerPageArea];
    }

    /// <summary>Does what the banner promises.</summary>
    public void BannerFunc(int banner_id)
    {
        var row = MasterData.HomeBanner[banner_id];
        switch (row.function_type)
        {
            case Id.HOME_BANNER_TYPE.SCENE:
                if (row.value == nameof(GameBaseScene.GameScene.Field) && MasterData.Region.ContainsKey(row.opt))
                    UIQuestList.JumpCategory = MasterData.Region[row.opt].category;
                this.ChangeScene(row.value);
                break;
            case Id.HOME_BANNER_TYPE.HOME when Enum.TryParse<Home.SubScene>(row.value, out var sub_scene):
                ChangeSubScene(sub_scene);
                break;
            case Id.HOME_BANNER_TYPE.PAGE:
                // The text of an address names the page in the player's language.
                var page = Enum.TryParse<Id.SYSTEM_TEXT>(row.value, out var text)
                    ? MasterData.TextSystem[text]
                    : row.value;
                DialogWebView.OpenWebView(page, NewsTitle, null);
                break;
            case Id.HOME_BANNER_TYPE.BROWSER:
                Engine.Device.OpenPage(row.value);
                break;
        }
    }

    public override void Load()
    {
        base.Load();
        // It stays when the player goes.
        atlas_ ??= Loader.Atlas.LoadAsync(Id.Atlas.Home);
        ae_ = Loader.AePlayer.LoadAsync(Id.Ae.Home, atlas_);
    }

    public override void DispIn()
    {
        base.DispIn();
        HomeCharacter.Visible = true;
        // Without the sound of closing: there was no balloon, and the next one opens in this frame.
        ae_.SetVisible(balloon_, false);
        balloon_enable_ = true;
        if (!Script.Player.Active) StartStory();
        RefreshSpeechBalloon(false, s_is_login_);
        s_is_login_ = false;
        SetMenuVisibleMode(Home.MenuVisibleMode.AllOn);
        if (BannerActive) ui_banner_.Open();
        if (Home.InformationOn && !Script.Player.Active) ShowNews();
    }

    public override void DispOut()
    {
        CheckFunc = null;
        ae_.Stop();
        Sound.Voice.Stop(VoiceFade);
        if (BannerActive) ui_banner_.Close();
        SaveLoad.Save();
    }

    /// <summary>The animation is loaded anew each time. Until then the old one may still fade.</summary>
    public override void Clear()
    {
        load_check_ = false;
        balloon_state_ = BalloonState.None;
    }

    public override void Disp()
    {
        ae_?.Disp();
        if (BannerActive) ui_banner_.Disp();
    }

    public override void Delete()
    {
        base.Delete();
        Clear();
        if (task_ == null) return;
        task_.Clear();
        task_ = null;
        SaveLoad.Save();
    }

    public override void UpdateUI()
    {
        if (story_playing_ && !Script.Player.Active) GreetAfterStory();
        if (BannerActive && Tapped(ui_banner_.TapBanner > 0))
        {
            BannerFunc(ui_banner_.TapBanner);
            return;
        }
        timer_ -= Engine.Time.Delta;
        if (timer_ <= 0) RefreshSpeechBalloon(true, false);
        else if (!HomeCharacter.CharaPinch() && ae_[Layers.CharaTapArea].Tap)
        {
            HomeCharacter.CharaTap();
            RefreshSpeechBalloon(false, false);
        }
    }

    /// <summary>
    /// The character says something that fits: after the first start, when left alone (<paramref name="afk"/>), or just
    /// so.
    /// </summary>
    public void RefreshSpeechBalloon(bool afk, bool first)
    {
        if (!balloon_enable_ || UserData.FavoriteChara is not { } chara) return;
        timer_ = MasterData.Constants[Id.CONSTANTS.HOME_AFK_VOICE];
        var text = SoundUtil.VoicePlay(
            chara.CharaId, first ? Id.VOICE_TYPE.LOGIN : afk ? Id.VOICE_TYPE.NEGLECT : Id.VOICE_TYPE.HOME);
        // Without a line for this there is nothing to show.
        if (text == "") return;
        ae_[Layers.CharaName].String = chara.Mst.name;
        ae_[Layers.CharaTalk].String = LineBreaks.Wrap(text, ae_[Layers.CharaTalk].Environment!.FontSize, TalkWidth);
        balloon_state_ = BalloonState.Talk;
        BalloonActive(true);
    }

    /// <summary>Shows or hides the balloon, with its sound.</summary>
    public void BalloonActive(bool active)
    {
        ae_.SetVisible(balloon_, active);
        Sound.Se.Play(active ? Id.PkgSe.SE005_sys_window_open : Id.PkgSe.SE006_sys_window_close);
    }

    /// <summary>
    /// The news are due when they were not shown since the last morning, or the machine's memory of it can't be right.
    /// </summary>
    public static void InformationCheck()
    {
        var now = GameUtil.NowTime;
        var shown = new DateTime(Math.Clamp(SaveLoad.Data.InfoTime, 0, DateTime.MaxValue.Ticks));
        var morning = now.Date.AddHours(NewsHour);
        if (now < shown || now - shown >= TimeSpan.FromDays(1) || shown < morning && now > morning)
            Home.InformationOn = true;
    }

    protected override void OnCreate()
    {
        ui_banner_ = Create<UIBanner>();
        task_ = new(BalloonTimer, Qv.Priority.USER_SCENE_MAIN);
        InformationCheck();
    }

    void BalloonTimer()
    {
        if (balloon_state_ == BalloonState.Talk && !Sound.Voice.Playing)
        {
            balloon_state_ = BalloonState.Stop;
            balloon_timer_ = 1;
        }
        else if (balloon_state_ == BalloonState.Stop && (balloon_timer_ -= Engine.Time.Delta) <= 0)
        {
            balloon_state_ = BalloonState.None;
            BalloonActive(false);
        }
    }

    /// <summary>The tutorial, or an episode that waits at home.</summary>
    void StartStory()
    {
        if (!UserData.Tutorial.FirstEnd)
        {
            balloon_enable_ = false;
            Script.Player.Start(Id.Bytes.Tutorial_Tutorial01_Home);
        }
        else if (UserData.Adventure.GetAdventure((int)Id.ADVENTURE_PLACE_TYPE.HOME) is { } episode)
        {
            balloon_enable_ = false;
            story_playing_ = true;
            UserData.Adventure.Begin(episode.id);
            Script.Player.Start((Id.Bytes)episode.file, () => UserData.Adventure.Complete(episode.id));
        }
    }

    /// <summary>Not in the script's callback: a damaged script ends without it.</summary>
    void GreetAfterStory()
    {
        story_playing_ = false;
        balloon_enable_ = true;
        RefreshSpeechBalloon(false, false);
    }

    static void ShowNews()
    {
        DialogWebView.OpenWebView(MasterData.TextSystem[Id.SYSTEM_TEXT.URL_INFORMATION], NewsTitle, null);
        Home.InformationOn = false;
        SaveLoad.Data.InfoTime = GameUtil.NowTime.Ticks;
        SaveLoad.Save();
    }
}
