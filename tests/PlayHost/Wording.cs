namespace PlayHost;

/// <summary>Texts of the master data as a screen would show them.</summary>
public static class Wording
{
    public static string Text(Id.SYSTEM_TEXT text, params object[] values) =>
        MasterData.TextSystem.Format(text, values);

    public static string Red(object value) => Text(Id.SYSTEM_TEXT.COMMON_RED, value);
}
