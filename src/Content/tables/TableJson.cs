using System.Text.Encodings.Web;
using System.Text.Json;

namespace Content.Tables;

/// <summary>
/// Writes tables as the game reads them: an array of objects for each. What is 0 or empty is left out.
/// </summary>
internal static class TableJson
{
    /// <summary>All master tables as members of one object.</summary>
    public static byte[] Write(TableSet set) => Write(writer =>
    {
        writer.WriteStartObject();
        var tables = set.Tables
            .Where(table => table.Value.Path.StartsWith(TableSet.Folder, StringComparison.Ordinal))
            .OrderBy(table => table.Key, StringComparer.Ordinal);
        foreach (var (name, table) in tables)
        {
            writer.WritePropertyName(name);
            Write(writer, table, column => column.Exported, (column, cell) => set.Value(column, cell, out _));
        }
        writer.WriteEndObject();
    });

    /// <summary>One table of which the game reads some columns, by the place of the row.</summary>
    public static byte[] Write(Table table, params string[] columns) =>
        Write(writer =>
            Write(writer, table, column => columns.Contains(column.Name), (column, cell) => column.Value(cell)));

    static byte[] Write(Action<Utf8JsonWriter> write)
    {
        using var bytes = new MemoryStream();
        using (var writer = new Utf8JsonWriter(bytes, new JsonWriterOptions
        {
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        }))
            write(writer);
        return bytes.ToArray();
    }

    static void Write(
        Utf8JsonWriter writer, Table table, Func<Column, bool> wanted, Func<Column, string, object?> value)
    {
        var columns = table.Columns.Where(wanted).ToArray();
        writer.WriteStartArray();
        foreach (var row in table.Rows)
        {
            writer.WriteStartObject();
            foreach (var column in columns)
                Write(writer, column, value(column, row.Cells[column.Index])!);
            writer.WriteEndObject();
        }
        writer.WriteEndArray();
    }

    static void Write(Utf8JsonWriter writer, Column column, object value)
    {
        if (value is null or 0 or 0f or "" or int[] { Length: 0 })
            return;
        writer.WritePropertyName(column.Name);
        if (value is int whole)
            writer.WriteNumberValue(whole);
        else if (value is float number)
            writer.WriteNumberValue(number);
        else if (value is string text)
            writer.WriteStringValue(text);
        else if (column.Kind == ColumnKind.Point)
            WritePoint(writer, (int[])value, 0);
        else
        {
            writer.WriteStartArray();
            var numbers = (int[])value;
            for (var i = 0; i < numbers.Length; i += column.Kind == ColumnKind.Points ? 2 : 1)
                if (column.Kind == ColumnKind.Points)
                    WritePoint(writer, numbers, i);
                else
                    writer.WriteNumberValue(numbers[i]);
            writer.WriteEndArray();
        }
    }

    static void WritePoint(Utf8JsonWriter writer, int[] numbers, int at)
    {
        writer.WriteStartObject();
        writer.WriteNumber("x", numbers[at]);
        writer.WriteNumber("y", numbers[at + 1]);
        writer.WriteEndObject();
    }
}
