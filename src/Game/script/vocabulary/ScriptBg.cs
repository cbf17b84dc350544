/// <summary>Kinds of background.</summary>
public enum ScriptBg
{
    NONE,
    EVENT,
    STAGE,
    TOWN,
}
