/*
 * Start sets the shared touch check to a tap, which Update then polls.
 */
namespace Script;

/// <summary>Waits for a tap anywhere.</summary>
public sealed class TapWait : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => EventScript.Touch.Start(EventScript.eCheckType.Tap);

    public override bool Update(Qv.BinaryReader reader) => EventScript.Touch.Tap;
}
