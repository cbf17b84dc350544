namespace QvUtil;

/// <summary>Languages by name, as the developer settings offer them.</summary>
public static class Language
{
    const int Unknown = 42;

    /// <summary>Those that the game has texts in and that a device can name.</summary>
    static readonly Dictionary<string, int> Numbers = new() { ["Japanese"] = 22 };

    /// <summary>
    /// The number by which a device tells the language; the one for an unknown language when there is no such name.
    /// </summary>
    public static int StringToSystemLanguage(string name) => Numbers.GetValueOrDefault(name, Unknown);
}
