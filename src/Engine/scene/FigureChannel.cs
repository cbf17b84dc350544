namespace Engine;

/// <summary>What a track changes: offset in units of the data, degrees counter-clockwise, factors.</summary>
public enum FigureChannel
{
    X,
    Y,
    Turn,
    ScaleX,
    ScaleY,
}
