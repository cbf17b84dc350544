using Network;

/// <summary>The player's options. The server keeps a copy, which the login brings back.</summary>
public sealed class OptionData
{
    public float BgmVolume = 1, SeVolume = 1, VoiceVolume = 1;
    public bool InfoNotification = true, SakeBrewingNotification = true, StaminaNotification = true;

    /// <summary>What battles show: damage numbers, the camera's look at skills, effects.</summary>
    public bool DamageDisp = true, SkillDisp = true, EffectDisp = true;

    /// <summary>Switches the news of the game; whoever delivers them listens.</summary>
    public static event Action<bool> InfoNotificationChanged;

    /// <summary>Takes the server's copy: volumes and notices follow at once.</summary>
    public void SetData(Api.CommonOptionApiData? res)
    {
        if (res == null) return;
        BgmVolume = res.bgm;
        SeVolume = res.se;
        VoiceVolume = res.voice;
        InfoNotification = res.info_push;
        SakeBrewingNotification = res.sake_push;
        StaminaNotification = res.stamina_push;
        DamageDisp = res.damage_disp;
        SkillDisp = res.skill_effect;
        EffectDisp = res.effect_disp;
        SetVolumes();
        SaveLoad.Save();
        SetNotifications();
    }

    /// <summary>A copy for the server.</summary>
    public Api.CommonOptionApiData SendData() => new()
    {
        bgm = BgmVolume,
        se = SeVolume,
        voice = VoiceVolume,
        info_push = InfoNotification,
        sake_push = SakeBrewingNotification,
        stamina_push = StaminaNotification,
        damage_disp = DamageDisp,
        skill_effect = SkillDisp,
        effect_disp = EffectDisp,
    };

    public void SetVolumes()
    {
        Sound.Bgm.Volume = BgmVolume;
        Sound.Se.Volume = SeVolume;
        Sound.Voice.Volume = VoiceVolume;
    }

    /// <summary>A switch that is off cancels what was waiting.</summary>
    public void SetNotifications()
    {
        LocalPushManager.ChangeSakeNotification(SakeBrewingNotification);
        LocalPushManager.ChangeStaminaNotification(StaminaNotification);
        InfoNotificationChanged?.Invoke(InfoNotification);
    }
}
