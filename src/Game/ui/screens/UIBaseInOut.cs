/// <summary>A screen that comes and goes with a movement: the ranges "In", "Loop" and "Out" of its animation.</summary>
public class UIBaseInOut : UIBase
{
    public new enum BaseState
    {
        None,
        Load,
        In,
        Main,
        Out,
    }

    /// <summary>Asked once a frame whether the running movement has ended; null = at once.</summary>
    public Func<bool>? CheckFunc;

    static long? moved_in_frame_;

    bool init_;
    BaseState base_state_;
    Action? on_in_end_, on_out_end_;

    public override bool IsEnd => base_state_ == BaseState.None;

    /// <summary>In this frame or the last, some screen was loading, coming or going, and so took no taps.</summary>
    public static bool AnyMoves => moved_in_frame_ == Engine.App.Frame || moved_in_frame_ == Engine.App.Frame - 1;

    public bool IsMain => base_state_ == BaseState.Main;

    /// <summary>Sound played on opening; -1 for none.</summary>
    public virtual Id.PkgSe InSe => (Id.PkgSe)(-1);

    /// <summary>Sound played on closing; -1 for none.</summary>
    public virtual Id.PkgSe OutSe => (Id.PkgSe)(-1);

    /// <summary>The back button that this screen answers to.</summary>
    public virtual UIReturnButton ReturnButton { get; set; }

    public override void DispIn()
    {
        PlayOnce("In");
        // A press ends the movement, and counts.
        if (CheckFunc is { } arrived) CheckFunc = () => arrived() || Ready && Qv.Touch.Edge(0);
    }

    public virtual void DispLoop()
    {
        if (ae_ == null) return;
        ae_.Play("Loop");
        // Without end, also when the movement before it was cut short.
        ae_.LoopCount = 0;
    }

    public override void DispOut() => PlayOnce("Out");

    public virtual void DispOutSe() { }

    /// <summary>
    /// Resets steps, lists and choices. Runs after the closing animation, before the caller's action.
    /// </summary>
    public virtual void Clear() { }

    /// <summary>Runs last of all when the screen closes, after the caller's action.</summary>
    public virtual void End() { }

    public void Open(Action? on_in_end = null)
    {
        on_in_end_ = on_in_end;
        if (Ready)
        {
            if (!init_) Init();
            Show();
            return;
        }
        if (!load_check_) Load();
        base_state_ = BaseState.Load;
    }

    public virtual void Close(Action? on_out_end = null)
    {
        on_out_end_ = on_out_end;
        CheckFunc = null;
        Go();
        DispOut();
        Play(OutSe);
        base_state_ = BaseState.Out;
    }

    public override void UpdateMain()
    {
        if (!IsMain && !IsEnd) moved_in_frame_ = Engine.App.Frame;
        switch (base_state_)
        {
            case BaseState.Load when Ready:
                // Also after a first time: what was loaded again is set up again.
                Init();
                Show();
                break;
            case BaseState.In when CheckFunc?.Invoke() ?? true:
                DispLoop();
                presence_.Arrive();
                base_state_ = BaseState.Main;
                on_in_end_?.Invoke();
                // Many screens set themselves up in their first step, and would miss the tap of a quick hand in it.
                if (IsMain && Qv.Touch.Edge(0)) UpdateUI();
                break;
            case BaseState.Main:
                UpdateUI();
                break;
            case BaseState.Out when CheckFunc?.Invoke() ?? true:
                Clear();
                base_state_ = BaseState.None;
                on_out_end_?.Invoke();
                Qv.Graphic.Clear();
                Qv.Memory.Clear();
                End();
                break;
        }
    }

    void Show()
    {
        init_ = true;
        presence_.Come();
        DispIn();
        Play(InSe);
        base_state_ = BaseState.In;
    }

    void PlayOnce(string marker)
    {
        // Without a picture there is nothing to wait for.
        if (ae_ is not { Ready: true }) return;
        ae_.Play(marker);
        ae_.LoopCount = 1;
        CheckFunc = () => Ready && ae_.EndFrame;
    }

    static void Play(Id.PkgSe se)
    {
        if (se > 0) Sound.Se.Play(se);
    }
}
