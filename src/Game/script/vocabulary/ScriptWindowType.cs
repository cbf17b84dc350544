/// <summary>Opens or closes the talk window.</summary>
public enum ScriptWindowType
{
    TALK_ON,
    TALK_OFF,
}
