namespace Qvam;

public static class UlongEx
{
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789._";

    /// <summary>Eleven characters for addresses, lowest bits first.</summary>
    public static string GetString(ulong value) => string.Create(11, value, static (text, rest) =>
    {
        for (var i = 0; i < text.Length; i++, rest >>= 6) text[i] = Letters[(int)(rest & 63)];
    });
}
