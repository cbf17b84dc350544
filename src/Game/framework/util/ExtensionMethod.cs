using System.Numerics;

namespace QvUtil;

/// <summary>Small operations that read as if they were members of the types they serve.</summary>
public static partial class ExtensionMethod
{
    public static void SafeDelete(this Qv.Atlas? atlas) => atlas?.Delete();

    public static void SafeDelete(this Qv.Atlas[]? atlases)
    {
        foreach (var atlas in atlases ?? []) atlas?.Delete();
    }

    public static void SafeDelete(this ISafeDelete? item) => item?.Delete();

    public static void SafeDelete(this ISafeDelete[]? items)
    {
        foreach (var item in items ?? []) item?.Delete();
    }

    /// <summary>From device pixels to virtual units.</summary>
    public static Vector2 ScreenToQvPos(this Vector2 pos)
    {
        Qv.Graphic.ChangePositionOrginalToVirtual(ref pos.X, ref pos.Y);
        return pos;
    }

    public static Vector2 ScreenToQvPos(this Vector3 pos) => new Vector2(pos.X, pos.Y).ScreenToQvPos();

    /// <summary>From virtual units to device pixels.</summary>
    public static Vector2 QvToScreenPos(this Vector2 pos)
    {
        Qv.Graphic.ChangePositionVirtualToOrginal(ref pos.X, ref pos.Y);
        return pos;
    }

    public static Vector2 QvToScreenPos(this Vector3 pos) => new Vector2(pos.X, pos.Y).QvToScreenPos();

    /// <summary>Sets the value of a new or of an existing key.</summary>
    public static void AddOw<TKey, TValue>(this Dictionary<TKey, TValue> items, TKey key, TValue value) where TKey : notnull =>
        items[key] = value;

    /// <summary>Removes all entries for which the condition holds.</summary>
    public static void Remove<TKey, TValue>(
        this Dictionary<TKey, TValue> items, Func<KeyValuePair<TKey, TValue>, bool> condition) where TKey : notnull
    {
        foreach (var (key, _) in items.Where(condition).ToArray()) items.Remove(key);
    }

    public static bool IsNullOrEmpty(this string? text) => string.IsNullOrEmpty(text);

    public static int ToInt(this bool value) => value ? 1 : 0;

    /// <summary>Only 1 is true.</summary>
    public static bool ToBool(this int value) => value == 1;

    public static bool Even(this int value) => (value & 1) == 0;

    public static bool Odd(this int value) => !value.Even();

    /// <summary>A line feed after every so many characters.</summary>
    public static string LineFormat(this string text, int length) =>
        string.Concat(text.Chunk(length).Select(line => new string(line) + (line.Length == length ? "\n" : "")));
}
