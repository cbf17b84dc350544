using QvUtil;
using Layers = AeId.CharacterEvoEffect;

/// <summary>
/// The ceremony of a rank-up: light gathers, the character comes out of it in petals, and speaks. Taps hurry it on.
/// It opens and closes while the screen is covered.
/// </summary>
public sealed class DialogCharaRankupPerformance : DialogBase<DialogCharaRankupPerformance>
{
    public enum State
    {
        /// <summary>The figures are on their way.</summary>
        Load,

        /// <summary>The light gathers.</summary>
        PerformanceOut,

        /// <summary>The character comes out.</summary>
        Talk,

        /// <summary>Its line is typed.</summary>
        TalkWait,
        Wait,

        /// <summary>The screen is covered again.</summary>
        End,
    }

    const float DEF_Y = -50, DEF_SCALE = .5f;
    const float CoverTime = .5f;

    /// <summary>The frames in which the two seals are stamped.</summary>
    static readonly int[] SE_TIMING_FRAME = [70, 80];

    Qv.AePlayer ae_bg_;
    CharaFigure figure_before_, figure_after_;
    AeLayerMsgTxt msg_;
    int stamped_;

    public CharaData Before { get; private set; }

    public CharaData After { get; private set; }

    internal State Step { get; private set; }

    public static void Show(CharaData before, CharaData after, Action on_end)
    {
        Instance.Before = before;
        Instance.After = after;
        StaticOpen(on_end);
    }

    /// <summary>A figure in the size and at the height that it has in all of a rank-up.</summary>
    public static CharaFigure Figure(Qv.Layer layer, float x) => CharaFigure.Standing(layer, mst =>
        new(x + mst.rankup_pf_spine_offset_x, DEF_Y + mst.rankup_pf_spine_offset_y,
            DEF_SCALE * mst.rankup_pf_spine_scale));

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.CharacterEvoEffect, Id.Atlas.CharacterEvo);
        ae_bg_ = Own(Id.Ae.CharacterEvoBg);
        figure_before_ = Own(Figure(Qv.Layer.MAIN2_SPINE, 0));
        figure_after_ = Own(Figure(Qv.Layer.MAIN2_SPINE, 0));
    }

    public override void Init() => ae_[Layers.CharaTalk] = msg_ = new(ae_[Layers.CharaTalk]);

    public override void DispIn()
    {
        figure_before_.Show(Before);
        figure_after_.Show(After);
        Step = State.Load;
    }

    public override void DispLoop() { }

    public override void UpdateUI()
    {
        switch (Step)
        {
            case State.Load when figure_before_.Loaded && figure_after_.Loaded:
                Gather();
                break;
            case State.PerformanceOut when ae_.EndFrame || GameUtil.DisplayTap:
                Reveal();
                break;
            case State.Talk when ae_.EndFrame || GameUtil.DisplayTap:
                Speak();
                break;
            case State.Talk when stamped_ < SE_TIMING_FRAME.Length && ae_.Frame >= SE_TIMING_FRAME[stamped_]:
                Sound.Se.Play(Id.PkgSe.SE001_sys_title_tap);
                stamped_++;
                break;
            case State.TalkWait when msg_.IsEnd || GameUtil.DisplayTap:
                msg_.End();
                Step = State.Wait;
                break;
            case State.Wait when GameUtil.DisplayTap:
                LoaderScreen.Out(LoaderScreen.Mode.Fade, CoverTime);
                Step = State.End;
                break;
            case State.End when !LoaderScreen.IsBusy:
                LoaderScreen.In(LoaderScreen.Mode.None, CoverTime);
                Close();
                break;
        }
    }

    public override void DispOut()
    {
        Before = After = null!;
        figure_before_.Destroy();
        figure_after_.Destroy();
        ae_.Stop();
        ae_bg_.Stop();
    }

    /// <summary>The figure stands between the stage and the effect.</summary>
    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        ae_bg_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN3);
        ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    void Gather()
    {
        figure_after_.Visible = false;
        LoaderScreen.In(LoaderScreen.Mode.None, CoverTime);
        ae_bg_.PlayIn();
        ae_.PlayIn();
        Sound.Se.Play(Id.PkgSe.SE016_sys_chara_evo_start);
        Step = State.PerformanceOut;
    }

    void Reveal()
    {
        figure_before_.Visible = false;
        figure_after_.Visible = true;
        figure_after_.Rejoice();
        ae_bg_.Play("EndLoop");
        ae_.Play("Out", "EndLoop");
        Sound.Se.Play(Id.PkgSe.SE017_sys_chara_evo_end);
        stamped_ = 0;
        Step = State.Talk;
    }

    void Speak()
    {
        var voice = Before.Skin == After.Skin ? Id.VOICE_TYPE.EVOLUTION1 : Id.VOICE_TYPE.EVOLUTION2;
        ae_.Play("MessageIn", "MessageLoop");
        ae_[Layers.CharaName].String = After.Mst.name;
        msg_.String = SoundUtil.VoicePlay(After.CharaId, voice);
        Label(Layers.ResultChackButtonText, Id.SYSTEM_TEXT.COMMON_DECIDE);
        Step = State.TalkWait;
    }
}
