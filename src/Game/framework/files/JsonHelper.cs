using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>JSON of plain records with public fields.</summary>
public static class JsonHelper
{
    /// <summary>Enumerations as numbers, texts as they are.</summary>
    public static readonly JsonSerializerOptions Options = new() { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The records of a JSON array; a single record counts as an array of one.</summary>
    public static T[] FromJsonList<T>(string json)
    {
        json = json.Trim();
        // What follows the last bracket does not belong to the array.
        return json.StartsWith('[') ? JsonSerializer.Deserialize<T[]>(json[..(json.LastIndexOf(']') + 1)], Options) : [JsonSerializer.Deserialize<T>(json, Options)];
    }

    /// <summary>An array of this one record.</summary>
    public static string ToJsonList<T>(T value) => JsonSerializer.Serialize(new[] { value }, Options);
}
