using System.Text;
using System.Text.Json;

namespace Formats;

/// <summary>Takes checked values out of a settings file; each fault names the file and the setting.</summary>
internal readonly struct Settings
{
    readonly string file;
    readonly JsonElement element;

    public Settings(string file, JsonElement element)
    {
        this.file = file;
        this.element = element;
        if (element.ValueKind != JsonValueKind.Object)
            throw new DamagedFileException(file, "settings stand between { and }");
    }

    public Settings Inner(string name) => new(file, Find(name));

    public string Text(string name) =>
        Find(name) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : throw Wrong(name, "a text");

    public byte[] Ascii(string name, int length)
    {
        var text = Text(name);
        return text.Length == length && Ascii(text)
            ? Encoding.ASCII.GetBytes(text)
            : throw Wrong(name, $"a text of {length} ASCII characters");
    }

    /// <summary>As text, since not every program reads large JSON numbers exactly.</summary>
    public ulong Number(string name) =>
        ulong.TryParse(Text(name), out var value)
            ? value
            : throw Wrong(name, "an unsigned 64-bit number, written as text");

    public byte Byte(string name) =>
        Find(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetByte(out var number)
            ? number
            : throw Wrong(name, "a number from 0 to 255");

    public string Folder(string name)
    {
        var text = Text(name);
        return text.Length > 0 && text.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            ? text
            : throw Wrong(name, "one folder name of letters, digits and \"_\"");
    }

    public string[] Texts(string name, int count)
    {
        var list = Find(name);
        return list.ValueKind == JsonValueKind.Array
            && list.GetArrayLength() == count
            && list.EnumerateArray().All(item => item.ValueKind == JsonValueKind.String)
            ? list.EnumerateArray().Select(item => item.GetString()!).ToArray()
            : throw Wrong(name, $"a list of {count} texts");
    }

    public DamagedFileException Wrong(string name, string expected) => new(file, $"\"{name}\" must be {expected}");

    JsonElement Find(string name) =>
        element.TryGetProperty(name, out var value)
            ? value
            : throw new DamagedFileException(file, $"\"{name}\" is missing");

    static bool Ascii(string text) => text.All(char.IsAscii);
}
