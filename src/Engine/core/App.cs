namespace Engine;

/// <summary>The running program: one platform, one frame after the other.</summary>
public static class App
{
    /// <summary>Steps a second; the game sets 30 and is never stepped faster.</summary>
    public static int TargetFrameRate { get; set; } = 30;

    public static IPlatform Platform { get; private set; }

    /// <summary>Number of the running step, from 1.</summary>
    public static long Frame { get; private set; }

    /// <summary>Set by <see cref="Quit"/>, the close button, SIGTERM and Ctrl+C.</summary>
    public static bool Ending { get; private set; }

    /// <summary>Opens window, drawing and sound of the platform. Ends an engine that still runs.</summary>
    public static void Start(IPlatform platform) => throw new NotImplementedException();

    /// <summary>Steps until the program ends, then calls <see cref="Shutdown"/>.</summary>
    public static void Run() => throw new NotImplementedException();

    /// <summary>One frame: input, component updates, tweens, routines, late updates, figures and particles, cameras, sound.</summary>
    public static void Step() => throw new NotImplementedException();

    /// <summary>Ends the loop after the running step.</summary>
    public static void Quit() => throw new NotImplementedException();

    /// <summary>Destroys all scene objects and closes the platform, so that a new <see cref="Start"/> begins from nothing.</summary>
    public static void Shutdown() => throw new NotImplementedException();

    /// <summary>Runs the work on the main thread at the beginning of the next step; for other threads.</summary>
    public static void Post(Action work) => throw new NotImplementedException();
}
