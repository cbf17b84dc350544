namespace QvUtil;

/// <summary>Languages by name, as the developer settings offer them.</summary>
public static class Language
{
    const int Unknown = 42;

    /// <summary>The place of a name is its number; the unknown language comes last.</summary>
    static readonly string[] Names =
    [
        "Afrikaans", "Arabic", "Basque", "Belarusian", "Bulgarian", "Catalan", "Chinese", "Czech", "Danish", "Dutch",
        "English", "Estonian", "Faroese", "Finnish", "French", "German", "Greek", "Hebrew", "Hungarian", "Icelandic",
        "Indonesian", "Italian", "Japanese", "Korean", "Latvian", "Lithuanian", "Norwegian", "Polish", "Portuguese",
        "Romanian", "Russian", "SerboCroatian", "Slovak", "Slovenian", "Spanish", "Swedish", "Thai", "Turkish",
        "Ukrainian", "Vietnamese", "ChineseSimplified", "ChineseTraditional",
    ];

    /// <summary>
    /// The number by which a device tells the language; the one for an unknown language when there is no such name.
    /// </summary>
    public static int StringToSystemLanguage(string name) =>
        Array.IndexOf(Names, name) is >= 0 and var number ? number : Unknown;
}
