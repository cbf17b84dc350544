namespace Script;

/// <summary>Lets the dark filter go.</summary>
public sealed class FilterOff : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => EventScript.Filter.Visible = false;
}
