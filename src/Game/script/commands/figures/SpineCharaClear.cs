/*
 * Reads character and skin, and deletes the figure under their joint name.
 */
namespace Script;

/// <summary>Removes a figure.</summary>
public sealed class SpineCharaClear : FigureCommand
{
    public override void Start(Qv.BinaryReader reader) => EventScript.Character.Delete(ReadName(reader));
}
