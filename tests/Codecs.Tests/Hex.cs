using System.Text;

/// <summary>Bytes written out: hexadecimal numbers, and texts in quotes. "a3 'uid' 05" is a key with its value.</summary>
static class Hex
{
    public static byte[] Bytes(string text) => text.Split('\'')
        .SelectMany((part, i) => i % 2 == 1 ? Encoding.UTF8.GetBytes(part) : Convert.FromHexString(part.Replace(" ", ""))).ToArray();
}
