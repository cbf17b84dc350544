using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>
/// Writes and reads accounts. Members at their default are left out, unknown ones skipped, so that older and newer
/// files can be read.
/// </summary>
[JsonSourceGenerationOptions(IncludeFields = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(Account))]
public sealed partial class StateJson : JsonSerializerContext
{
    /// <summary>Reads the days of earlier versions too. Writing is faster without a converter.</summary>
    public static readonly StateJson Reader =
        new(new JsonSerializerOptions { IncludeFields = true, Converters = { new DayJson() } });
}
