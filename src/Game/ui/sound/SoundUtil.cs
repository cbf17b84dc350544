/// <summary>The game's habits with sound: the music of home, and the characters' lines.</summary>
public static class SoundUtil
{
    public static Id.Bgm GetHomeBgm() => (Id.Bgm)MasterData.Constants[Id.CONSTANTS.HOME_BGM];

    /// <summary>Changes the music; the one that plays already goes on.</summary>
    public static Sound.Player? BgmPlay(Id.Bgm id) =>
        Sound.Bgm.CheckPlaying(id) ? Sound.Bgm.GetPlayer() : Sound.Bgm.Play(id, .5f);

    /// <summary>
    /// Speaks a line of the character (below 0: of any) and answers its text; "" when it has none for the situation.
    /// </summary>
    public static string VoicePlay(int cid, Id.VOICE_TYPE type, int tr = 0)
    {
        if (Line(cid, type, out var voice) is not { } line) return "";
        if (voice >= 0) Sound.Voice.Play(tr, voice);
        return line.text;
    }

    /// <summary>As important as the line is; the player is null when nothing is heard.</summary>
    public static string VoicePlay(int cid, Id.VOICE_TYPE type, out Sound.Player? player)
    {
        player = null;
        if (Line(cid, type, out var voice) is not { } line) return "";
        if (voice >= 0) player = Sound.Voice.Play(voice, pri: line.pri);
        return line.text;
    }

    static MasterVoice.Items? Line(int cid, Id.VOICE_TYPE type, out Id.Voice voice)
    {
        voice = (Id.Voice)(-1);
        if (cid < 0) cid = AnyCharacter();
        if (!MasterData.Voice.IsExist(cid, (int)type)) return null;
        var line = MasterData.Voice[cid, (int)type];
        voice = (Id.Voice)Qvam.Loader.GetVoiceId(line.file);
        return line;
    }

    static int AnyCharacter()
    {
        var charas = MasterData.Chara.Values.Where(chara => chara.is_brand != Id.CHARA_TYPE.MIX).ToArray();
        return charas[Engine.Rng.Looks.Range(0, charas.Length)].id;
    }
}
