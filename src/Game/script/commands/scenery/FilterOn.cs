namespace Script;

/// <summary>Darkens the screen behind the talk window.</summary>
public sealed class FilterOn : CommandBase
{
    public override void Start(Qv.BinaryReader reader)
    {
        EventScript.Filter.Start();
        EventScript.Filter.Visible = true;
    }
}
