/*
 * Turns JSON text into objects and back by walking the public instance fields of their types. Read
 * sends one forward-only reader through ReadValue, which chooses by the wanted type and comes back
 * to itself through ReadArray and ReadRecord. Each of them starts on the first token of its value
 * and ends on the last, so the caller's next Read moves on to what follows. Write goes the other
 * way through WriteValue, which chooses by the runtime type of the value. Both directions share
 * the field lists in records_, a concurrent dictionary, so several threads can use them at once.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>
/// Reads and writes plain records as JSON: objects whose members are the public fields. Numbers, enumerations, texts,
/// flags, arrays, lists and nested records are known. Unknown members are ignored, missing ones keep what the record
/// starts with. Reflection beats generated readers here: nothing has to be compiled for the hundred record types of a
/// cold start.
/// </summary>
public static class RecordJson
{
    static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly ConcurrentDictionary<Type, Field[]> records_ = [];
    /// <summary>
    /// Boxes for 0 to 1023, made once. Number hands out the same object again, so a small number
    /// costs no allocation.
    /// </summary>
    static readonly object[] smallNumbers_ = [.. Enumerable.Range(0, 1024).Select(number => (object)number)];

    public static T Read<T>(string json) => Read<T>(Encoding.UTF8.GetBytes(json));

    /// <summary>Any text that isn't such a record throws an <see cref="InvalidDataException"/>.</summary>
    public static T Read<T>(ReadOnlySpan<byte> utf8)
    {
        try
        {
            var reader = new Utf8JsonReader(utf8);
            // Moves onto the first token, where ReadValue expects to stand. Empty input throws a
            // JsonException here, which is converted below.
            reader.Read();
            var value = (T?)ReadValue(ref reader, typeof(T))
                ?? throw new InvalidDataException($"{typeof(T).Name}: no record");
            if (reader.Read()) throw new InvalidDataException($"{typeof(T).Name}: more than one record");
            return value;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException
            or ArgumentException)
        {
            // An InvalidDataException from deeper down is not in the filter, so it passes with its
            // own, more exact message.
            throw new InvalidDataException($"{typeof(T).Name}: {error.Message}", error);
        }
    }

    public static string Write(object? value)
    {
        using var bytes = new MemoryStream();
        // The writer has to be disposed before the bytes are read, because that flushes what it
        // still buffers.
        using (var writer = new Utf8JsonWriter(bytes, Readable)) WriteValue(writer, value);
        // The buffer can be longer than what was written, so the length limits it.
        return Encoding.UTF8.GetString(bytes.GetBuffer(), 0, (int)bytes.Length);
    }

    static object? ReadValue(ref Utf8JsonReader reader, Type type)
    {
        // What null means is left to the caller: a field keeps its value, a list refuses it for
        // value types, and Read reports that there is no record.
        if (reader.TokenType == JsonTokenType.Null) return null;
        if (type == typeof(int)) return Number(reader.GetInt32());
        if (type == typeof(long)) return reader.GetInt64();
        if (type == typeof(float)) return reader.GetSingle();
        if (type == typeof(string)) return reader.GetString();
        if (type == typeof(bool)) return reader.GetBoolean();
        // Serves enumerations in lists; those in fields arrive as int, see FieldsOf.
        if (type.IsEnum) return Enum.ToObject(type, reader.GetInt32());
        if (type.IsArray) return ReadArray(ref reader, type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Activator.CreateInstance(type, ReadArray(ref reader, type.GetGenericArguments()[0]));
        return ReadRecord(ref reader, type);
    }

    static Array ReadArray(ref Utf8JsonReader reader, Type element)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new InvalidDataException($"{element.Name}: expected a list");
        var values = new ArrayList();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            var value = ReadValue(ref reader, element);
            // A null in a list of int is refused, while a list of string keeps it as an entry.
            if (value == null && element.IsValueType) throw new InvalidDataException($"null is no {element.Name}");
            values.Add(value);
        }
        return values.ToArray(element);
    }

    static object? ReadRecord(ref Utf8JsonReader reader, Type type)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new InvalidDataException($"{type.Name}: expected a record");
        var fields = FieldsOf(type);
        // Needs a parameterless constructor; what it and the initialisers set is what missing
        // members keep.
        var record = Activator.CreateInstance(type)!;
        var next = 0; // members mostly come in the order of the fields
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var found = Find(fields, next, ref reader);
            reader.Read();
            // Skip passes over a whole nested object or list. An unknown member leaves the
            // position in next as it was.
            if (found < 0) reader.Skip();
            else ReadField(ref reader, record, fields[found]);
            if (found >= 0) next = found + 1;
        }
        (record as IJsonOnDeserialized)?.OnDeserialized();
        // OnDeserialized has run by now, after the fields were set, so nested records are finished
        // before the one that holds them.
        return record;
    }

    /// <summary>
    /// Searches from the expected position and wraps around: with 4 fields and next = 2 it tries 2,
    /// 3, 0, 1. After the last field next equals the length, and the remainder leads back to 0.
    /// Names must match in case; -1 means unknown.
    /// </summary>
    static int Find(Field[] fields, int next, ref Utf8JsonReader reader)
    {
        for (var i = 0; i < fields.Length; i++)
        {
            var at = (next + i) % fields.Length;
            if (reader.ValueTextEquals(fields[at].Name)) return at;
        }
        return -1;
    }

    /// <summary>
    /// Null leaves the field untouched. A wrong kind of value is reported with the name of the
    /// innermost field, as outer calls don't catch the InvalidDataException again.
    /// </summary>
    static void ReadField(ref Utf8JsonReader reader, object record, Field field)
    {
        try
        {
            // A field of an enumeration takes the bare number.
            if (ReadValue(ref reader, field.Type) is { } value) field.Info.SetValue(record, value);
        }
        catch (Exception error) when (error is InvalidOperationException or FormatException)
        {
            throw new InvalidDataException($"{field.Info.DeclaringType}.{field.Info.Name}: {error.Message}", error);
        }
    }

    static object Number(int number) => number >= 0 && number < smallNumbers_.Length ? smallNumbers_[number] : number;

    static void WriteValue(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            // Must stand before the IEnumerable case, since a string is also a sequence and would
            // be written as a list of characters.
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case float number: writer.WriteNumberValue(number); break;
            case int or long or Enum: writer.WriteNumberValue(Convert.ToInt64(value)); break;
            case IEnumerable list:
                writer.WriteStartArray();
                foreach (var one in list) WriteValue(writer, one);
                writer.WriteEndArray();
                break;
            default:
                (value as IJsonOnSerializing)?.OnSerializing();
                // OnSerializing has run before any field is read, so what it changes is written
                // too.
                writer.WriteStartObject();
                foreach (var field in FieldsOf(value.GetType()))
                {
                    writer.WritePropertyName(field.Name);
                    WriteValue(writer, field.Info.GetValue(value));
                }
                writer.WriteEndObject();
                break;
        }
    }

    /// <summary>
    /// Enumeration fields are listed as int, so ReadValue returns a plain, often shared, boxed
    /// number that SetValue accepts for them.
    /// </summary>
    static Field[] FieldsOf(Type type) => records_.GetOrAdd(type, static type =>
        [.. type.GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Select(field =>
                new Field(Encoding.UTF8.GetBytes(field.Name), field,
                    field.FieldType.IsEnum ? typeof(int) : field.FieldType))]);

    sealed record Field(byte[] Name, FieldInfo Info, Type Type);
}
