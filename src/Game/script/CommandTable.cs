namespace Script;

/// <summary>The commands in the order of <see cref="ScriptCommand"/>.</summary>
internal static class CommandTable
{
    /// <summary>Operands: i = int, t = text, p = position in the file, c = block of choices.</summary>
    static readonly (CommandBase Command, string Operands)[] rows_ =
    [
        (new Wait(), "i"),
        (new Jump(), "p"),
        (new TapWait(), ""),
        (new FadeIn(), "i"),
        (new FadeOut(), "i"),
        (new FadeWait(), ""),
        (new ApiWait(), ""),
        (new LoaderScreenWait(), ""),
        (new SceneChangeLoad(), "t"),
        (new SceneChangeWait(), "t"),
        (new SoundBgmPlay(), "i"),
        (new SoundBgmStop(), ""),
        (new SoundSePlay(), "i"),
        (new SoundVoicePlay(), "i"),
        (new FilterOff(), ""),
        (new FilterOn(), ""),
        (new FlagCheck(), "ip"),
        (new FlagComplete(), "i"),
        (new SpineCharaLoad(), "ii"),
        (new SpineCharaDisp(), "iiii"),
        (new SpineCharaMove(), "iiiii"),
        (new SpineCharaFade(), "iiii"),
        (new SpineCharaFocus(), "ii"),
        (new SpineCharaSize(), "iii"),
        (new SpineCharaLayer(), "iii"),
        (new SpineCharaClear(), "ii"),
        (new SpineCharaAnimation(), "iit"),
        (new Clear(), ""),
        (new BgDisp(), "ii"),
        (new AeAreaTap(), "iit"),
        (new ChoicesSet(), "c"),
        (new TalkName(), "ii"),
        (new TalkText(), "t"),
        (new TalkWindow(), "i"),
        (new SkipButton(), "p"),
        (new TutorialCheckPoint(), "i"),
        (new TutorialText(), "t"),
        (new TutorialButtonFilter(), "i"),
        (new EventSysytemEnable(), "i"),
        (new SummonResultWait(), ""),
        (new BattleArmsUseWait(), ""),
        (new BattleCharaSetWait(), ""),
        (new BattleResultWait(), ""),
        (new BattleResultNextWait(), "i"),
        (new BattlePause(), "i"),
        (new BattleStartWait(), ""),
        (new AeAreaEdge(), "iit"),
        (new TutorialFullInstall(), ""),
        (new TutorialGetItem(), "i"),
        (new TutorialResetSakeCard(), ""),
        (new AdvFlagComplete(), "i"),
        (new ScriptAePlay(), "ii"),
        (new ScriptAeStop(), ""),
    ];

    public static CommandBase Get(ScriptCommand command) => rows_[(int)command].Command;

    public static string Operands(ScriptCommand command) => rows_[(int)command].Operands;
}
