namespace Engine;

/// <summary>Connects the platform's text entry with the one field that takes text now.</summary>
internal static class TextInput
{
    /// <summary>Null while nobody takes text; keys then belong to the game.</summary>
    public static ITextTarget? Target { get; private set; }

    /// <summary>
    /// Where the text stands, in device pixels with the origin at the bottom left; the input method opens its list
    /// beside it.
    /// </summary>
    public static (float X, float Y, float Width, float Height) Area { get; set; }

    public static void Begin(ITextTarget target) => Target = target;

    /// <summary>Does nothing when another field has taken over since.</summary>
    public static void End(ITextTarget target)
    {
        if (Target == target) Target = null;
    }
}
