/*
 * Compares the records of the game assembly with the embedded protocol.txt, in both directions.
 * Lines reads the text and Split turns each line into type names with their keys; these rows feed
 * the theory, which checks the bytes of an empty record, the width of whole numbers and a round
 * trip of a filled record. The fact then looks the other way, from the types found by reflection
 * to the lines, so a new record or operation without a line fails too.
 */
using System.Reflection;
using System.Text;
using System.Text.Json;
using Network;

/// <summary>Every record against protocol.txt, which both sides of the wire keep to.</summary>
public class ProtocolTests
{
    static readonly Assembly game = typeof(Api).Assembly;
    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true };

    public static TheoryData<string, string> Records => new(Lines().SelectMany(Split).Select(row => (row.Type, row.Keys)));

    [Theory]
    [MemberData(nameof(Records))]
    public void ARecordKeepsToTheProtocol(string name, string keys)
    {
        var type = game.GetType("Network." + name, true);
        var fields = keys.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(Empty(fields), Wire.Encode(Activator.CreateInstance(type!)!));
        foreach (var field in fields) CheckWidth(type!, field);

        // Both sides go through JSON because records and arrays would otherwise be compared by
        // reference.
        var full = Fill(type!, 1);
        Assert.Equal(Json(full!), Json(Wire.Decode(type!, Wire.Encode(full!))));
    }

    [Fact]
    public void EveryRecordAndEveryOperationIsInTheProtocol()
    {
        var records = game.GetTypes()
            .Where(type => type.IsDefined(typeof(WireRecordAttribute)))
            .Select(type => type.FullName!["Network.".Length..].Replace('+', '.'));
        AssertNamed(Lines().SelectMany(Split).Select(row => row.Type.Replace('+', '.')), records);

        // The "method" field of an operation has to be a constant, as its value is read without an
        // instance. It forms the same "method Name" text that stands before the colon in
        // protocol.txt.
        var operations = game.GetTypes().Where(type => type.IsSubclassOf(typeof(Api)) && !type.IsAbstract)
            .Select(type => $"{type.GetField("method")!.GetRawConstantValue()} {type.Name}");
        AssertNamed(Lines().Where(line => line.Contains('/')).Select(line => line.Split(':')[0]), operations);
    }

    static void AssertNamed(IEnumerable<string> named, IEnumerable<string> existing)
    {
        // Missing lines are reported first, by name. The ordered comparison after it also catches
        // lines without a type and names that occur twice.
        var unnamed = string.Join(", ", existing.Except(named));
        Assert.True(unnamed == "", $"protocol.txt has no line for {unnamed}");
        Assert.Equal(existing.Order(), named.Order());
    }

    static List<string> Lines()
    {
        using var reader = new StreamReader(typeof(ProtocolTests).Assembly.GetManifestResourceStream("protocol.txt")!);
        return reader.ReadToEnd().Split('\n').Where(line => line.Contains(": ")).ToList();
    }

    /// <summary>
    /// A line without a slash is one record, with dots for nesting that reflection spells as plus
    /// signs. A line with a slash is an operation: "a/b Foo: id# &gt; name" gives Foo+SendData with
    /// "id#" and Foo+ResultData with "name chals". The key chals is added here, so the text must
    /// not list it.
    /// </summary>
    static IEnumerable<(string Type, string Keys)> Split(string line)
    {
        var name = line.Split(':')[0];
        var keys = line.Split(':')[1];
        if (!name.Contains('/')) return [(name.Replace('.', '+'), keys)];
        var sides = keys.Split('>');
        name = name.Split(' ')[1];
        return [(name + "+SendData", sides[0]), (name + "+ResultData", sides[1] + " chals")];
    }

    /// <summary>What a record with nothing in it must look like.</summary>
    static byte[] Empty(string[] fields)
    {
        // A record without fields is an empty array, not an empty map.
        if (fields.Length == 0) return [0x90];
        // Up to 15 fields fit in the one-byte map header, so three give 83. From 16 on it is de
        // with a two-byte count, of which only the low byte is filled here, enough for 255 fields.
        List<byte> bytes = fields.Length < 16 ? [(byte)(0x80 + fields.Length)] : [0xde, 0, (byte)fields.Length];
        foreach (var field in fields)
        {
            var key = field.TrimEnd('#', '@', '?', '%');
            bytes.Add((byte)(0xa0 + key.Length));
            bytes.AddRange(Encoding.UTF8.GetBytes(key));
            // The mark behind a key tells its empty value: # and @ are whole numbers (0), ? is
            // false, % is a float of four zero bytes, and no mark means nil.
            bytes.AddRange(field[^1] switch { '#' or '@' => [0], '?' => [0xc2], '%' => [0xca, 0, 0, 0, 0], _ => (byte[])[0xc0] });
        }
        return [.. bytes];
    }

    /// <summary>Only a field of 64 bits takes a number of 64 bits.</summary>
    static void CheckWidth(Type type, string field)
    {
        if (field[^1] is not ('#' or '@')) return;
        var key = field[..^1];
        // The number 5 in its eight-byte form: "uid@" gives 81 a3 'uid' cf 00..05. The value would
        // fit in 32 bits, so a refusal can only come from the form.
        var bytes = Hex.Bytes($"81 {0xa0 + key.Length:x2}'{key}'cf0000000000000005");
        if (field[^1] == '#') Assert.Throws<InvalidDataException>(() => Wire.Decode(type, bytes));
        else Assert.Equal(5L, type.GetField(key)!.GetValue(Wire.Decode(type, bytes)));
    }

    /// <summary>A value that is nowhere else in the record.</summary>
    static object? Fill(Type type, int seed)
    {
        if (type == typeof(int) || type.IsEnum) return type.IsEnum ? Enum.ToObject(type, seed) : seed * 1000;
        if (type == typeof(long)) return seed * -5_000_000_000L;
        if (type == typeof(bool)) return true;
        if (type == typeof(float)) return seed / 4f;
        if (type == typeof(string)) return "酒" + seed;
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 2);
            for (var i = 0; i < 2; i++) array.SetValue(Fill(type.GetElementType()!, seed + i + 100), i);
            return array;
        }
        var record = Activator.CreateInstance(type);
        // Each field gets the next seed, so two int fields at the start hold 2000 and 3000 and a
        // mix-up of them shows in the comparison. A truth value is true for any seed.
        foreach (var field in type.GetFields()) field.SetValue(record, Fill(field.FieldType, ++seed));
        return record;
    }

    static string Json(object record) => JsonSerializer.Serialize(record, withFields);
}
