namespace Engine;

/// <summary>Lines for the developer. Never holds secrets, account ids or page addresses with a query.</summary>
public static class Log
{
    /// <summary>Called with each line; tests listen here.</summary>
    public static event Action<string> Written;

    /// <summary>Whether lines also go to the error output.</summary>
    public static bool ToConsole { get; set; } = true;

    public static void Info(string text) => Write(text);

    public static void Error(string text) => Write("error: " + text);

    static void Write(string line)
    {
        if (ToConsole) Console.Error.WriteLine(line);
        Written?.Invoke(line);
    }
}
