/// <summary>Lists of records as JSON.</summary>
public static class JsonHelper
{
    /// <summary>The records of a JSON array; a single record counts as an array of one.</summary>
    public static T[] FromJsonList<T>(string json)
    {
        json = json.Trim();
        // What follows the last bracket does not belong to the array.
        return json.StartsWith('[')
            ? RecordJson.Read<T[]>(json[..(json.LastIndexOf(']') + 1)])
            : [RecordJson.Read<T>(json)];
    }

    /// <summary>The records of a file that comes with the game. The error for a damaged one names it.</summary>
    public static T[] FromResource<T>(string path)
    {
        try
        {
            return FromJsonList<T>(System.Text.Encoding.UTF8.GetString(new Qv.BinaryReader(path).Data));
        }
        catch (InvalidDataException fault)
        {
            throw new Formats.DamagedFileException(path, fault.Message, fault);
        }
    }

    /// <summary>An array of this one record.</summary>
    public static string ToJsonList<T>(T value) => RecordJson.Write(new[] { value });
}
