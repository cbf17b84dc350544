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

    /// <summary>An array of this one record.</summary>
    public static string ToJsonList<T>(T value) => RecordJson.Write(new[] { value });
}
