/// <summary>
/// The offering at the shrine before every result. Its light is gold for a brand character, else blue. It ends in
/// white.
/// </summary>
public sealed class SummonPerformance(Qv.AePlayer ae)
{
    const int SE_TIMING_FRAME = 250;

    /// <summary>Seconds in which a tap ends it.</summary>
    const float SkipTime = .5f;

    /// <summary>Layers whose names begin so belong to one colour.</summary>
    const string BlueLayers = "aura1_", GoldLayers = "aura2_";

    bool is_brand_, se_on_;

    /// <summary>Reveals the screen and starts, in gold when one of the characters is a brand.</summary>
    public void Play(IEnumerable<CharaData> charas)
    {
        is_brand_ = charas.Any(chara => chara.Mst.is_brand == Id.CHARA_TYPE.BRAND);
        se_on_ = false;
        var hidden = is_brand_ ? BlueLayers : GoldLayers;
        for (var i = 0; i < ae.Length; i++)
            ae[i].Visible = ae.GetLayerName(i)?.StartsWith(hidden, StringComparison.Ordinal) != true;
        ae.Play();
        ae.Loop = false;

        LoaderScreen.In(LoaderScreen.Mode.None, SakeBrewing.FadeTime);
        Sound.Bgm.Stop(SakeBrewing.FadeTime);
        Sound.Se.Play(is_brand_
            ? Id.PkgSe.JINGLE001_tav_jingle_summon_gold
            : Id.PkgSe.JINGLE001_tav_jingle_summon_blue);
    }

    /// <summary>Once a frame. True when it has ended, by itself or by a tap: the screen then fades to white.</summary>
    public bool Update()
    {
        Engine.Device.StayAwake();
        if (!se_on_ && ae.Frame >= SE_TIMING_FRAME)
        {
            se_on_ = true;
            Sound.Se.Play(is_brand_ ? Id.PkgSe.JINGLE001_tav_se_summon_gold : Id.PkgSe.JINGLE001_tav_se_summon_blue);
        }
        if (ae.EndFrame)
        {
            Qv.Fade.Out(0, Qv.ColorEx.White);
            return true;
        }
        if (!GameUtil.DisplayTap) return false;
        Sound.Se.Stop(SkipTime);
        Qv.Fade.Out(SkipTime, Qv.ColorEx.White);
        return true;
    }

    /// <summary>Under the white cover: takes the picture away and brings the music back.</summary>
    public void End()
    {
        ae.Stop();
        SoundUtil.BgmPlay(SoundUtil.GetHomeBgm());
    }
}
