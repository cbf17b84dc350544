using Engine;

/// <summary>
/// To the next wave in another landscape: the allies run off, it is exchanged behind a fade, and they run in again.
/// </summary>
public sealed class TransitionBgChange(BattleCore battle) : TransitionBase(battle)
{
    public enum State
    {
        None,
        FadeWait,
        Load,
    }

    const float RunOffSeconds = 3, FadeDelay = 1, FadeSeconds = .5f;

    State state_;

    MasterBattleBg.Items NextBg => MasterData.BattleBg[battle_.Next.BattleBgId];

    public override void Start()
    {
        base.Start();
        state_ = State.None;
        dash_.Run(Qv.Define.DISP_W, RunOffSeconds);
        Tween.Delay(battle_, FadeDelay, () =>
        {
            LoaderScreen.Out(LoaderScreen.Mode.Fade, FadeSeconds);
            state_ = State.FadeWait;
        });
    }

    public override void Update()
    {
        switch (state_)
        {
            case State.FadeWait when !LoaderScreen.IsBusy:
                dash_.StopMoves();
                battle_.Bg.Reload(NextBg.bg, NextBg.floor);
                state_ = State.Load;
                break;
            case State.Load when !battle_.Bg.IsLoading:
                SoundUtil.BgmPlay(NextBg.bgm);
                LoaderScreen.In(LoaderScreen.Mode.None, FadeSeconds);
                dash_.RunIn(Arrive);
                state_ = State.None;
                break;
        }
    }
}
