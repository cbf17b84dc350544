namespace Qv;

/// <summary>Two fingers in virtual units, and what each did in this frame. A finger's number is 0 or 1.</summary>
public static partial class Touch
{
    /// <summary>The one gate of all input: while it is closed, every question is answered with no.</summary>
    public static bool Enable = true;

    /// <summary>A modal question has all touches, whatever <see cref="Enable"/> says.</summary>
    internal static bool Taken;

    static readonly Data[] data_ = new Data[Define.MAX_TOUCH];
    static int count_;

    /// <summary>One more than the highest finger on the screen.</summary>
    public static int Count => count_;

    /// <summary>Down, or lifted in this frame.</summary>
    public static bool Push(int no) => Open && data_[no].Push;

    /// <summary>Went down in this frame.</summary>
    public static bool Edge(int no) => Open && data_[no].Edge;

    public static bool Move(int no) => Open && data_[no].Move;

    /// <summary>Lifted in this frame.</summary>
    public static bool End(int no) => Open && data_[no].End;

    /// <summary>It ends in this frame because the window was left. That is neither a tap nor a flick.</summary>
    public static bool Cancelled(int no) => data_[no].Cancelled;

    /// <summary>
    /// The finger's gesture has not ended by the player's will: it was cancelled, or a window has taken the input.
    /// </summary>
    public static bool Interrupted(int no) => !Open || Cancelled(no);

    /// <summary>Held for the long-tap time without travelling.</summary>
    public static bool LongTap(int no) => Open && data_[no].LongTapTime <= 0 && data_[no].IsTap;

    public static float X(int no) => data_[no].X;

    public static float Y(int no) => data_[no].Y;

    public static float DeltaX(int no) => data_[no].Dx;

    public static float DeltaY(int no) => data_[no].Dy;

    public static float StartX(int no) => data_[no].StartX;

    public static float StartY(int no) => data_[no].StartY;

    static bool Open => Enable && !Taken;

    internal static void Init()
    {
        Enable = true;
        Taken = false;
        count_ = 0;
        Array.Clear(data_);
        Pinch.Init();
    }

    internal static void Update()
    {
        foreach (ref var finger in data_.AsSpan()) finger.Flag = false;
        count_ = 0;
        var touches = Engine.Input.Touches;
        for (var i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if ((uint)touch.Finger >= Define.MAX_TOUCH) continue;
            count_ = global::System.Math.Max(count_, touch.Finger + 1);
            data_[touch.Finger].Update(touch);
        }
        foreach (ref var finger in data_.AsSpan())
            if (!finger.Flag) finger.Lift();
        Pinch.Update();
    }

    /// <summary>One finger.</summary>
    struct Data
    {
        public bool Push, Edge, Move, End, Cancelled;
        public float X, Y, Dx, Dy, StartX, StartY;

        /// <summary>Real seconds left until a long tap.</summary>
        public float LongTapTime;

        /// <summary>How far the finger may still travel and tap.</summary>
        public float Over;

        /// <summary>On the screen in this frame.</summary>
        public bool Flag;

        /// <summary>Still held after the last report.</summary>
        bool push_;

        public readonly bool IsTap => Over > 0 && !Cancelled;

        public void Update(Engine.Touch touch)
        {
            var held = touch.Phase is not (Engine.TouchPhase.Ended or Engine.TouchPhase.Cancelled);
            var was = push_;
            Flag = true;
            push_ = held;
            Edge = !was && held;
            End = was && !held;
            Cancelled = End && touch.Phase == Engine.TouchPhase.Cancelled;
            Push = was || held;
            Move = false;
            if (!Push) return; // came and went between two frames

            float x = touch.X, y = touch.Y;
            Graphic.ChangePositionOrginalToVirtual(ref x, ref y);
            Move = !Edge && (x != X || y != Y);
            (Dx, Dy) = Edge ? (0, 0) : (x - X, y - Y);
            (X, Y) = (x, y);
            if (Edge)
            {
                (StartX, StartY) = (x, y);
                StartOver();
                return;
            }
            Over -= global::System.Math.Abs(Dx) + global::System.Math.Abs(Dy);
            LongTapTime -= Engine.Time.UnscaledDelta;
        }

        public void Lift()
        {
            Push = Edge = Move = End = Cancelled = false;
            StartOver();
        }

        void StartOver()
        {
            LongTapTime = Define.LONG_TAP_TIME;
            Over = Define.TAP_OVER_LENGTH;
        }
    }
}
