namespace Qv;

/// <summary>The one fade of the whole screen, on scaled time.</summary>
public static class Fade
{
    static readonly Position4 Screen = new(-Define.DISP_W / 2, -Define.DISP_H / 2, Define.DISP_W, Define.DISP_H);
    static readonly DrawFade draw_ = new();

    /// <summary>Most fades begin when a scene has loaded: that hold-up must not swallow them.</summary>
    const float LongestStep = 2f / Define.FRAME_RATE;

    static float target_, time_;
    static bool flag_, disp_;

    /// <summary>A fade is running.</summary>
    public static bool Check => flag_;

    /// <summary>The screen is covered, at least partly.</summary>
    public static bool Displaying => disp_;

    /// <summary>Nothing of the screen is seen.</summary>
    public static bool Covers => disp_ && draw_.Color.A >= 1;

    /// <summary>The screen starts black.</summary>
    internal static void Init()
    {
        Out(0);
        Task.Create(Update, Priority.QV_FADE);
    }

    /// <summary>The colour goes and shows the screen.</summary>
    public static void In(float time) => In(time, ColorEx.Black);

    public static void In(float time, ColorEx color)
    {
        flag_ = disp_ = time > 0;
        if (!flag_) return;
        Cover(color, 1);
        target_ = 0;
        time_ = time;
    }

    /// <summary>The colour comes and covers the screen.</summary>
    public static void Out(float time) => Out(time, ColorEx.Black);

    public static void Out(float time, ColorEx color)
    {
        flag_ = time > 0;
        disp_ = true;
        Cover(color, flag_ ? 0 : 1);
        target_ = 1;
        time_ = time;
    }

    static void Cover(Engine.Color color, float alpha) => draw_.Color = color with { A = alpha };

    static void Update()
    {
        if (flag_) Step(global::System.Math.Min(Engine.Time.Delta, LongestStep));
        if (!disp_) return;
        Graphic.SetLayer(Layer.FRONT);
        draw_.Disp();
        Graphic.SetLayer(Layer.MAIN);
    }

    static void Step(float seconds)
    {
        if (seconds < time_)
        {
            draw_.Color.A += (target_ - draw_.Color.A) * (seconds / time_);
            time_ -= seconds;
            return;
        }
        flag_ = false;
        if (target_ == 0) disp_ = false;
        else draw_.Color.A = target_;
    }

    sealed class DrawFade : DrawObject
    {
        public Engine.Color Color;

        public override void Draw()
        {
            SetMaterial(Graphic.MatColor, 0);
            AddQuad(Screen, 0, default, new(Color.Packed));
        }
    }
}
