namespace Script;

/// <summary>
/// Plays a movement once. The figure does not go back to its idle movement by itself; sent back to it, it keeps moving.
/// </summary>
public sealed class SpineCharaAnimation : FigureCommand
{
    public override void Start(Qv.BinaryReader reader)
    {
        var figure = ReadFigure(reader);
        var movement = reader.GetString();
        figure?.SetAnimation(movement, movement == "IDLE", 0);
    }
}
