using QvUtil;
using Layers = AeId.Option;

/// <summary>
/// The player's options: three volumes, which are heard at once, and three kinds of notices. All of it is kept when the
/// player goes back.
/// </summary>
public sealed class UIOption : UIBaseHome
{
    enum State
    {
        None,
        Start,
        Main,

        /// <summary>A finger holds a knob.</summary>
        Slide,
    }

    /// <summary>Layers of a slider and the volume that it sets.</summary>
    readonly record struct Slider(int Area, int Place, Func<float> Get, Action<float> Set);

    /// <summary>Layers of a switch: its two buttons and what lights them.</summary>
    readonly record struct Switch(int On, int OnLight, int Off, int OffLight);

    static readonly Slider[] sliders_ =
    [
        new(Layers.BgTapErea, Layers.BtnBgm, () => Sound.Bgm.Volume, volume => Sound.Bgm.Volume = volume),
        new(Layers.SeTapErea, Layers.BtnSe, () => Sound.Se.Volume, volume => Sound.Se.Volume = volume),
        new(Layers.VoiceTapErea, Layers.BtnVoice, () => Sound.Voice.Volume, volume => Sound.Voice.Volume = volume),
    ];

    const int Effects = 1, Voices = 2;

    static readonly Switch[] switches_ =
    [
        new(Layers.OnBtn, Layers.OnBtnLighting, Layers.OffBtn, Layers.OffBtnLighting),
        new(Layers.LeftBtn, Layers.LeftBtnLighting, Layers.RightBtn, Layers.RightBtnLighting),
        new(Layers.LeftBtn02, Layers.LeftBtnLighting02, Layers.RightBtn02, Layers.RightBtnLighting02),
    ];

    const int News = 0, Brewing = 1, Stamina = 2;

    static readonly (int Layer, Id.SYSTEM_TEXT Text)[] texts_ =
    [
        (Layers.BgmText, Id.SYSTEM_TEXT.OPTION_BGM_LABEL),
        (Layers.SeText, Id.SYSTEM_TEXT.OPTION_SE_LABEL),
        (Layers.VoiceText, Id.SYSTEM_TEXT.OPTION_VOICE_LABEL),
        (Layers.EventText, Id.SYSTEM_TEXT.OPTION_INFO_PUSH_LABEL),
        (Layers.SakeBreweryText, Id.SYSTEM_TEXT.OPTION_SAKE_PUSH_LABEL),
        (Layers.StaminaRecoveryText, Id.SYSTEM_TEXT.OPTION_STAMINA_PUSH_LABEL),
        (Layers.OnBtnText, Id.SYSTEM_TEXT.OPTION_ON_BTN),
        (Layers.SakeBreweryOnBtnText, Id.SYSTEM_TEXT.OPTION_ON_BTN),
        (Layers.StaminaRecoveryOnBtnText, Id.SYSTEM_TEXT.OPTION_ON_BTN),
        (Layers.OffBtnText, Id.SYSTEM_TEXT.OPTION_OFF_BTN),
        (Layers.SakeBreweryOffBtnText, Id.SYSTEM_TEXT.OPTION_OFF_BTN),
        (Layers.StaminaRecoveryOffBtnText, Id.SYSTEM_TEXT.OPTION_OFF_BTN),
    ];

    /// <summary>The knobs of the sliders, in their order.</summary>
    Qv.AePlayer[] knobs_ = [];

    /// <summary>What the switches show.</summary>
    readonly bool[] push_ = new bool[switches_.Length];

    State state_;
    int select_;
    float center_x_, length_;

    /// <summary>From the finger to the middle of the knob that it holds.</summary>
    float grip_;

    /// <summary>Where the knob stands for a value from 0 to 1.</summary>
    public static float GetSliderX(float center, float length, float value) =>
        center - length * .5f + Math.Clamp(value, 0, 1) * length;

    public override void Load()
    {
        if (Ready) return;
        base.Load();
        LoadLayout(Id.Ae.Option, Id.Atlas.Option);
        knobs_ = Array.ConvertAll(sliders_, _ => Own(Id.Ae.BtnOptionTap));
    }

    /// <summary>The knobs are as clear as the sliders below them while those come and go.</summary>
    public override void Init() => ae_[Layers.BtnBgm].PreDisp = (Qv.AePlayer _, ref Qv.AePlayer.FrameData key) =>
    {
        foreach (var knob in knobs_) knob.Alpha = key.Color.a / 255f;
    };

    public override void DispIn()
    {
        base.DispIn();
        foreach (var (layer, text) in texts_) Label(layer, text);
        var option = SaveLoad.Data.Option;
        Show(News, option.InfoNotification);
        Show(Brewing, option.SakeBrewingNotification);
        Show(Stamina, option.StaminaNotification);
        PlaceKnobs();
        foreach (var knob in knobs_) knob.Play();
        state_ = State.Start;
    }

    public override void Clear()
    {
        foreach (var knob in knobs_) knob.Stop();
    }

    public override void Disp()
    {
        if (!Ready) return;
        ae_.Disp();
        foreach (var knob in knobs_) knob.Disp();
    }

    public override void UpdateUI()
    {
        switch (state_)
        {
            case State.Start:
                state_ = State.Main;
                break;
            case State.Main when Tapped(ReturnButton.Tap):
                Leave();
                break;
            case State.Main:
                if (!TapSwitch()) Grip();
                break;
            case State.Slide when Qv.Touch.Push(0):
                Move(Qv.Touch.X(0));
                break;
            case State.Slide:
                LetGo();
                break;
        }
    }

    void Show(int kind, bool on)
    {
        push_[kind] = on;
        ae_[switches_[kind].OnLight].Visible = on;
        ae_[switches_[kind].OffLight].Visible = !on;
    }

    void PlaceKnobs()
    {
        ae_.UpdatePos();
        knobs_[0].UpdatePos();
        length_ = ae_[Layers.BgTapErea].W - knobs_[0][AeId.BtnOptionTap.SlideButton].W;
        center_x_ = ae_[Layers.BtnBgm].Centre().X;
        for (var i = 0; i < knobs_.Length; i++)
        {
            knobs_[i].X = GetSliderX(center_x_, length_, sliders_[i].Get());
            knobs_[i].Y = ae_[sliders_[i].Place].Centre().Y;
        }
    }

    bool TapSwitch()
    {
        for (var i = 0; i < switches_.Length; i++)
        {
            var on = Tapped(switches_[i].On);
            if (!on && !Tapped(switches_[i].Off)) continue;
            Show(i, on);
            return true;
        }
        return false;
    }

    /// <summary>
    /// A knob stays under the finger that comes down on it. It goes to one that comes down elsewhere on its slider.
    /// </summary>
    void Grip()
    {
        if (!Qv.Touch.Push(0)) return;
        select_ = Array.FindIndex(knobs_, knob => knob[AeId.BtnOptionTap.SlideButton].Held);
        grip_ = select_ < 0 ? 0 : knobs_[select_].X - Qv.Touch.StartX(0);
        if (select_ < 0) select_ = Array.FindIndex(sliders_, slider => ae_[slider.Area].Held);
        if (select_ < 0) return;
        Qv.Touch.Take(0);
        state_ = State.Slide;
    }

    void Move(float x)
    {
        x += grip_;
        var value = Math.Clamp((x - center_x_ + length_ / 2) / length_, 0, 1);
        knobs_[select_].X = GetSliderX(center_x_, length_, value);
        sliders_[select_].Set(value);
    }

    /// <summary>Lets the player hear what has been set.</summary>
    void LetGo()
    {
        state_ = State.Main;
        if (select_ == Effects) Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        else if (select_ == Voices) SoundUtil.VoicePlay(UserData.FavoriteChara?.CharaId ?? -1, Id.VOICE_TYPE.TITLE);
    }

    void Leave()
    {
        state_ = State.None;
        var option = SaveLoad.Data.Option;
        option.BgmVolume = Sound.Bgm.Volume;
        option.SeVolume = Sound.Se.Volume;
        option.VoiceVolume = Sound.Voice.Volume;
        option.InfoNotification = push_[News];
        option.SakeBrewingNotification = push_[Brewing];
        option.StaminaNotification = push_[Stamina];
        SaveLoad.Save();
        option.SetNotifications();
        WebUtility.Connect(new Network.ApiChangeOption(option.SendData()), _ => ChangeSubScene(Home.SubScene.Home));
    }
}
