using Network;

// Stamina: the server tells it, the client counts on in between.
public sealed partial class PlayerData
{
    readonly int recover_minutes_;

    /// <summary>The last record, and when its next point was to come, by a clock without summer time.</summary>
    Api.CommonStaminaResultData? told_;
    DateTime told_moment_;

    public int Stamina { get; set; }

    /// <summary>Recoveries bought.</summary>
    public int StaminaPayCount { get; set; }

    /// <summary>When the next point comes; not set before the first record.</summary>
    public DateTime StaminaRecoverTime { get; set; }

    /// <summary>When it is full, as of the last record.</summary>
    public DateTime StaminaRecoverAllTime { get; set; }

    /// <summary>When the next point comes if it takes its whole time.</summary>
    DateTime LatestRecovery => GameUtil.NowTime.AddMinutes(recover_minutes_);

    public int StaminaMax => MasterData.ExpUser.GetStamina(Lv);

    /// <summary>Takes the server's word, and has the player called when stamina is full.</summary>
    public void SetStamina(Api.CommonStaminaResultData? record)
    {
        if (record == null) return;
        Take(record);
        var wait = (StaminaRecoverTime - GameUtil.NowTime).Duration();
        if (Stamina >= StaminaMax || wait <= TimeSpan.FromMinutes(recover_minutes_) + GameUtil.ClockTolerance) return;
        // No point is so far away, unless summer time has just begun or ended there: read it by the right clock.
        CallApi.GetServerTime(true, () =>
        {
            if (told_ == record) Take(record);
        });
    }

    void Take(Api.CommonStaminaResultData record)
    {
        told_ = record;
        told_moment_ = (GameUtil.ReadTime(record.recover) ?? LatestRecovery) - GameUtil.TimeZone;
        StaminaPayCount = record.recover_count;
        CountStamina(record.stamina);
    }

    /// <summary>
    /// After the server's clock has been set, counts anew from its last word, as the server does. The next point then
    /// takes no longer than any other.
    /// </summary>
    public void RecountStamina()
    {
        if (told_ == null) return;
        var latest = LatestRecovery - GameUtil.TimeZone;
        if (told_moment_ > latest) told_moment_ = latest;
        CountStamina(told_.stamina);
    }

    /// <summary>Gives the points whose time has come, also after a long absence; called every frame.</summary>
    public void UpdateStamina()
    {
        if (StaminaRecoverTime == default) return;
        (Stamina, StaminaRecoverTime) =
            GameCalc.RecoverStamina(Stamina, StaminaMax, StaminaRecoverTime, GameUtil.NowTime);
    }

    void CountStamina(int told)
    {
        LocalPushManager.CancelStamina();
        Stamina = told;
        StaminaRecoverTime = StaminaRecoverAllTime = told_moment_ + GameUtil.TimeZone;
        if (Stamina < StaminaMax)
        {
            StaminaRecoverAllTime = StaminaRecoverTime.AddMinutes((StaminaMax - 1 - Stamina) * recover_minutes_);
            LocalPushManager.Send(MasterData.TextSystem[Id.SYSTEM_TEXT.PUSH_STAMINA_TITLE],
                MasterData.TextSystem[Id.SYSTEM_TEXT.PUSH_STAMINA_TEXT],
                PushTime.SecondsUntil(StaminaRecoverAllTime), LocalPushManager.LocalPush.Stamina);
        }
        Stamina = Math.Min(Stamina, MasterData.Constants[Id.CONSTANTS.MAX_STAMINA_OVERFLOW]);
    }
}
