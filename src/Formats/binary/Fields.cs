/*
 * Lets a record's single Transfer method serve both directions: each call here fills the
 * referenced field from the reader or appends its value to the builder. Read checks the mark,
 * creates the record and runs its Transfer; Write puts the mark first and runs the same Transfer.
 * The order of calls in Transfer is therefore the file layout, and changing it makes existing
 * files unreadable unless the mark changes too.
 */
namespace Formats;

/// <summary>
/// Writes fields to a file or fills them from one, so that a format is described once for both directions.
/// </summary>
internal sealed class Fields
{
    // Exactly one of the two is set, so whoever finds no reader may use the builder.
    readonly Qv.BinaryReader? reader;
    readonly Qv.BinaryBuilder builder = null!;

    Fields(Qv.BinaryReader reader) => this.reader = reader;

    Fields(Qv.BinaryBuilder builder) => this.builder = builder;

    /// <summary>A file is its mark and then the record.</summary>
    public static T Read<T>(string kind, string mark, byte[] bytes) where T : IFields, new() =>
        DamagedFileException.Read(kind, bytes, reader =>
        {
            // Checked before the record exists, so a file of another kind fails here and not at
            // some random field.
            if (reader.GetStringAscii() != mark)
                throw new InvalidDataException($"it does not begin with \"{mark}\"");
            var record = new T();
            record.Transfer(new Fields(reader));
            return record;
        });

    public static byte[] Write(string mark, IFields record)
    {
        var builder = new Qv.BinaryBuilder();
        builder.AddAscii(mark);
        record.Transfer(new Fields(builder));
        return builder.GetArray();
    }

    public void Do(ref bool value)
    {
        if (reader != null)
            value = reader.GetBool();
        else
            builder.Add(value);
    }

    public void Do(ref int value)
    {
        if (reader != null)
            value = reader.GetInt();
        else
            builder.Add(value);
    }

    public void Do(ref uint value)
    {
        if (reader != null)
            value = reader.GetUint();
        else
            builder.Add(value);
    }

    public void Do(ref float value)
    {
        // NaN and infinity are refused on reading only. The reader has already passed the number,
        // so its start is four bytes back.
        if (reader == null)
            builder.Add(value);
        else if (!float.IsFinite(value = reader.GetFloat()))
            throw new InvalidDataException($"the number at byte {reader.Pos - 4} is none");
    }

    public void Do(ref float a, ref float b)
    {
        Do(ref a);
        Do(ref b);
    }

    public void Do(ref float a, ref float b, ref float c, ref float d)
    {
        Do(ref a, ref b);
        Do(ref c, ref d);
    }

    public void Do(ref string value)
    {
        if (reader != null)
            value = reader.GetString();
        else
            builder.Add(value);
    }

    public void Do(ref byte[] value)
    {
        // The length comes first as an int; the reader refuses a negative one or one beyond the
        // remaining bytes before it copies.
        if (reader != null)
            value = reader.GetByteArray(reader.GetInt());
        else
        {
            builder.Add(value.Length);
            builder.Add(value);
        }
    }

    public void Do(ref float[] values)
    {
        Reserve(ref values, 4);
        foreach (ref var value in values.AsSpan())
            Do(ref value);
    }

    /// <summary>An enumeration, by the number of its member.</summary>
    public void Kind<T>(ref T value) where T : struct, Enum
    {
        // Runs in both directions: writing starts from the field's number, reading overwrites it.
        // The check then refuses undefined members either way.
        var number = Convert.ToInt32(value);
        Do(ref number);
        value = (T)Enum.ToObject(typeof(T), number);
        if (!Enum.IsDefined(value))
            throw new InvalidDataException($"{number} is no {typeof(T).Name}");
    }

    public void List<T>(ref T[] records) where T : IFields, new()
    {
        // One byte is the least a record may take, so a count of 10 with 9 bytes left is refused.
        Reserve(ref records, 1);
        foreach (ref var record in records.AsSpan())
        {
            // A newly reserved array holds only nulls, so each record must be created before it
            // can fill itself.
            if (reader != null)
                record = new T();
            record.Transfer(this);
        }
    }

    void Reserve<T>(ref T[] items, int smallest)
    {
        if (reader != null)
            items = new T[reader.GetCount(smallest)];
        else
            builder.Add(items.Length);
    }
}
