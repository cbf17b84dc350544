using QvUtil;
using Layers = AeId.PlayerHeader;

/// <summary>
/// The bar at the top: who the player is and what they have. It lives on over scenes and makes a string only when its
/// value has changed.
/// </summary>
public sealed class PlayerHeader() : UIBaseBar(Id.Ae.PlayerHeader, Id.Atlas.PlayerHeader, 0, 200)
{
    /// <summary>Seconds.</summary>
    const int BATTERY_CHECK_INTERVAL = 60;

    AeLayerGauge stamina_bar_;
    string username_;
    float last_time_;
    int battery_ = -1, lv_ = -1, credit_ = -1, currency_ = -1, last_stamina_ = -1, last_stamina_max_ = -1;

    /// <summary>The timer counts to full stamina instead of to the next point.</summary>
    bool staimina_all_;

    public static PlayerHeader? Instance { get; private set; }

    /// <summary>The header, made when there is none; it lives on over scenes.</summary>
    public static PlayerHeader Create()
    {
        if (Instance is { Destroyed: false }) return Instance;
        Instance = Create<PlayerHeader>();
        Instance.Object.KeepOverScenes();
        return Instance;
    }

    public bool TapPlayer => IsTapped(Layers.UserNameArea) || IsTapped(Layers.UserNameButton);
    public bool TapCurrency => IsTapped(Layers.PlusButton);
    public bool TapStaminaRecover => IsTapped(Layers.StaminaButton);
    public bool TapStaminaTimer => IsTapped(Layers.StaminaPlate);

    /// <summary>Where the name is edited.</summary>
    public Qv.AeLayer? UserNameArea => Ready ? ae_[Layers.UserNameArea] : null;

    public Qv.AeLayer? UserNameText => Ready ? ae_[Layers.UserNameText] : null;

    public override void Init() => ae_[Layers.StaminaBar] = stamina_bar_ = new(ae_[Layers.StaminaBar]);

    public override void DispIn()
    {
        ShowBattery();
        ShowValues();
        base.DispIn();
    }

    /// <summary>Lets the timer count to full stamina, or again to the next point.</summary>
    public void SwitchTimer() => staimina_all_ = !staimina_all_;

    public override void UpdateUI()
    {
        if (!Ready) return;
        // Time begins anew with each scene.
        var time = Engine.Time.SinceScene;
        if (time < last_time_ || time - last_time_ > BATTERY_CHECK_INTERVAL)
        {
            last_time_ = time;
            ShowBattery();
        }
        ShowValues();
    }

    void ShowValues()
    {
        ShowClock();
        var player = UserData.Player;
        if (player.UserName != username_) ae_[Layers.UserNameText].String = username_ = player.UserName;
        Show(Layers.RankText, ref lv_, player.Lv);
        Show(Layers.GameCreditText, ref credit_, player.DispCredit);
        Show(Layers.TollCreditText, ref currency_, player.DispCurrency);
        ShowStamina(player);
        ShowTimer(player);
    }

    void Show(int layer, ref int shown, int value)
    {
        if (shown == value) return;
        shown = value;
        ae_[layer].Number = value;
    }

    void ShowClock()
    {
        var now = Engine.Clock.Now;
        ae_[Layers.TimeText].Write(GameUtil.TimeText(now.Hour, now.Minute));
    }

    /// <summary>A device that knows no level runs on mains.</summary>
    void ShowBattery()
    {
        var level = Engine.Device.Battery;
        var percent = level < 0 ? 100 : (int)MathF.Round(level * 100);
        if (percent == battery_) return;
        battery_ = percent;
        Label(Layers.BatteryText, Id.SYSTEM_TEXT.COMMON_PERCENT, percent);
    }

    void ShowStamina(PlayerData player)
    {
        if (player.Stamina == last_stamina_ && player.StaminaMax == last_stamina_max_) return;
        last_stamina_ = player.Stamina;
        last_stamina_max_ = player.StaminaMax;
        ae_[Layers.StaminaNumLeft].String = last_stamina_ > last_stamina_max_
            ? MasterData.TextSystem.Format(Id.SYSTEM_TEXT.COMMON_GREEN, last_stamina_)
            : last_stamina_.ToString();
        ae_[Layers.StaminaNumRight].Number = last_stamina_max_;
        stamina_bar_.Rate = (float)last_stamina_ / Math.Max(last_stamina_max_, 1);
    }

    void ShowTimer(PlayerData player)
    {
        var timer = ae_[Layers.StaminaTimeNum];
        var now = GameUtil.NowTime;
        if (player.Stamina >= player.StaminaMax) timer.String = "";
        else if (staimina_all_) timer.Write(GameUtil.GetTimeText_HHmm(player.StaminaRecoverAllTime - now));
        else timer.Write(GameUtil.GetTimeText_mmss(player.StaminaRecoverTime - now));
    }
}
