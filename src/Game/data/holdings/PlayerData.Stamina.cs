using Network;

// Stamina: the server tells it, the client counts on in between.
public sealed partial class PlayerData
{
    readonly int recover_minutes_;

    public int Stamina { get; set; }

    /// <summary>Recoveries bought.</summary>
    public int StaminaPayCount { get; set; }

    /// <summary>When the next point comes; not set before the first record.</summary>
    public DateTime StaminaRecoverTime { get; set; }

    /// <summary>When it is full, as of the last record.</summary>
    public DateTime StaminaRecoverAllTime { get; set; }

    public int StaminaMax => MasterData.ExpUser.GetStamina(Lv);

    /// <summary>Takes the server's word, and has the player called when stamina is full.</summary>
    public void SetStamina(Api.CommonStaminaResultData record)
    {
        if (record == null) return;
        LocalPushManager.CancelStamina();
        Stamina = record.stamina;
        StaminaRecoverTime = StaminaRecoverAllTime = GameUtil.ToDateTime(record.recover);
        if (Stamina < StaminaMax)
        {
            StaminaRecoverAllTime = StaminaRecoverTime.AddMinutes((StaminaMax - 1 - Stamina) * recover_minutes_);
            LocalPushManager.Send(MasterData.TextSystem[Id.SYSTEM_TEXT.PUSH_STAMINA_TITLE],
                MasterData.TextSystem[Id.SYSTEM_TEXT.PUSH_STAMINA_TEXT],
                PushTime.SecondsUntil(StaminaRecoverAllTime), LocalPushManager.LocalPush.Stamina);
        }
        StaminaPayCount = record.recover_count;
        Stamina = Math.Min(Stamina, MasterData.Constants[Id.CONSTANTS.MAX_STAMINA_OVERFLOW]);
    }

    /// <summary>Gives the next point when its time has come; called every frame.</summary>
    public void UpdateStamina()
    {
        if (StaminaRecoverTime == default || Stamina >= StaminaMax || GameUtil.NowTime < StaminaRecoverTime) return;
        Stamina++;
        StaminaRecoverTime = GameUtil.NowTime.AddMinutes(recover_minutes_);
    }
}
