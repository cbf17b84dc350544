/// <summary>Says that the texts are there. The language changes with the next start.</summary>
public static class LanguageManager
{
    static bool ready_;

    public static bool Ready => ready_;

    public static void Init() => ready_ = true;

    public static void OnDestroy() => ready_ = false;

    public static void ChangeLanguage() { }
}
