using System.Text.Json.Serialization;

namespace Server;

/// <summary>
/// Writes and reads accounts. Members at their default are left out, unknown ones skipped, so that older and newer
/// files can be read.
/// </summary>
[JsonSourceGenerationOptions(
    IncludeFields = true,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
    Converters = [typeof(DayJson)])]
[JsonSerializable(typeof(Account))]
public sealed partial class StateJson : JsonSerializerContext;
