namespace Qv;

/// <summary>
/// One instance of a layered animation. It plays a range of frames, decides which layers a tick shows, and lets each of
/// them draw itself. Driven by its own task or by its owner.
/// </summary>
public sealed partial class AePlayer
{
    public const string VERSION = Formats.AnimationFile.Version;

    /// <summary>
    /// Layers are drawn. A hidden player still advances and calls the layers' <see cref="AeLayer.PreDisp"/>.
    /// </summary>
    public bool Visible = true;

    /// <summary>Place of the animation's origin in virtual units.</summary>
    public float X, Y;

    /// <summary>0 to 1, for all layers.</summary>
    public float Alpha = 1;

    /// <summary><see cref="Alpha"/>, as far as the screen that draws the player is there.</summary>
    internal float Strength { get; private set; } = 1;

    /// <summary>Without effect.</summary>
    public bool AutoPlay;

    public bool Loop = true;

    /// <summary>The frame stands still; layers are still drawn.</summary>
    public bool Pause;

    public int Frame;
    public Flip Flip;

    /// <summary>Layers are reset at each start of the range.</summary>
    public bool Reset = true;

    /// <summary>Most frames of one tick: after a stall an animation goes on instead of jumping ahead.</summary>
    public int SkipFrame = Define.AE_SKIP_FRAME;

    /// <summary>Goes on while the game is paused or sped up.</summary>
    public bool UnscaleTime;

    Task? task_;
    int last_frame_, start_frame_, end_frame_;
    int loop_count_, next_play_ = -1;

    /// <summary>It plays its own movement for going.</summary>
    bool leaves_;

    /// <summary>The frame in which it was stopped, unless it had come to its end.</summary>
    long stopped_ = -1;

    /// <summary>Tells of each player that is about to be drawn: that is how tests see the screen.</summary>
    internal static event Action<AePlayer> Drawing;

    /// <summary>It advances and draws.</summary>
    public bool Active { get; private set; }

    /// <summary>It is drawn: it runs, or it was stopped when its screen began to go.</summary>
    public bool IsSeen => Active || Presence.Keeps(stopped_);

    /// <summary>The last tick reached the end of the range.</summary>
    public bool EndFrame { get; private set; }

    /// <summary>Plays left; 0 loops without end.</summary>
    public int LoopCount
    {
        get => loop_count_;
        set
        {
            Loop = true;
            loop_count_ = value;
        }
    }

    /// <summary>The whole timeline; the owner calls <see cref="Disp"/>.</summary>
    public void Play() => Start(0, last_frame_, -1);

    /// <summary>The range of a marker, then once that of the next one (-1 for none).</summary>
    public void Play(int marker, int next = -1)
    {
        Start(marker_[marker].StartFrame, marker_[marker].EndFrame, next);
        leaves_ = marker == out_marker_;
    }

    public void Play(string marker, string? next = null) =>
        Play(GetMarkerNo(marker), next == null ? -1 : GetMarkerNo(next));

    /// <summary>As <see cref="Play()"/>, with a task of its own that calls <see cref="Disp"/>.</summary>
    public void Play(Priority priority)
    {
        Play();
        task_ = new Task(Disp, priority);
    }

    public void Play(Priority priority, int marker, int next = -1)
    {
        Play(marker, next);
        task_ = new Task(Disp, priority);
    }

    public void Play(Priority priority, string marker, string? next = null)
    {
        Play(marker, next);
        task_ = new Task(Disp, priority);
    }

    public void Stop()
    {
        if (Active) stopped_ = Engine.App.Frame;
        End();
    }

    /// <summary>Also keeps a player that is still loading from playing by itself.</summary>
    public void Delete()
    {
        Stop();
        deleted_ = true;
    }

    /// <summary>One tick: shows the current frame, then moves on.</summary>
    public void Disp()
    {
        var own = Presence.Now is not { } screen || (screen.IsGoing ? leaves_ : comes_by_itself_);
        Disp(own ? Alpha : Alpha * Presence.Strength);
    }

    /// <summary>The same as a part of another animation, whose strength it takes.</summary>
    internal void Disp(float strength)
    {
        if (!IsSeen) return;
        Strength = strength;
        if (Visible && Active) Drawing?.Invoke(this);
        var layers = layer_;
        for (var i = 0; i < layers.Length; i++) layers[i].Update(this, Frame);
        if (Visible)
            for (var i = 0; i < layers.Length; i++)
            {
                ref var layer = ref layers[i];
                if (layer.disp_ && layer.AeLayer.Visible) layer.AeLayer.Disp(this, ref layer.frame_[layer.now_]);
            }
        if (Active) Advance();
    }

    /// <summary>Places every layer as in the current frame, so that touches and other things find it.</summary>
    public void UpdatePos()
    {
        for (var i = 0; i < layer_.Length; i++)
        {
            ref var layer = ref layer_[i];
            layer.AeLayer.UpdatePos(this, ref layer.frame_[layer.now_]);
        }
    }

    void Start(int first, int last, int next)
    {
        if (!Ready) throw new InvalidOperationException("an animation is played before it is loaded");
        Stop();
        ResetLayers();
        start_frame_ = first;
        end_frame_ = last;
        next_play_ = next;
        Frame = first;
        Active = true;
        EndFrame = false;
        leaves_ = false;
        stopped_ = -1;
    }

    void End()
    {
        ClearTask();
        Active = false;
    }

    void Advance()
    {
        if (Pause)
        {
            EndFrame = Frame >= end_frame_;
            return;
        }
        Frame += global::System.Math.Min(SkipFrame, UnscaleTime ? Sys.UnscaledDeltaFrame : Sys.DeltaFrame);
        EndFrame = Frame >= end_frame_;
        if (!EndFrame) return;
        if (next_play_ >= 0)
        {
            var next = marker_[next_play_];
            start_frame_ = next.StartFrame;
            end_frame_ = next.EndFrame;
            next_play_ = -1;
            Frame = start_frame_;
        }
        else if (Loop)
        {
            Frame = start_frame_;
            ResetLayers();
            if (loop_count_ > 0 && --loop_count_ == 0) End();
        }
        else Frame = end_frame_;
    }

    void ResetLayers()
    {
        if (!Reset) return;
        for (var i = 0; i < layer_.Length; i++) layer_[i].AeLayer.Reset();
    }

    void ClearTask()
    {
        task_?.Clear();
        task_ = null;
    }
}
