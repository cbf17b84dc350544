namespace Script;

/// <summary>Switches the input of the engine's lists and buttons on (1) or off.</summary>
public sealed class EventSysytemEnable : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => Player.EventSystem = reader.GetInt() == 1;
}
