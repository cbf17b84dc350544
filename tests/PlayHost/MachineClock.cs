using Engine;

namespace PlayHost;

/// <summary>The clock of the machine that the game runs on. It goes on with the steps, also when the machine sleeps.</summary>
sealed class MachineClock : Component
{
    static DateTime began;

    /// <summary>With a new engine.</summary>
    public static void Start(DateTime time)
    {
        Clock.Stopped = began = time;
        Qv.EngineEx.Create<MachineClock>().Object.KeepOverScenes();
    }

    public static void Shift(TimeSpan by) => began += by;

    protected override void OnUpdate() => Clock.Stopped = began.AddSeconds(Time.SinceStart);
}
