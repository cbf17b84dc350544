namespace Content.Layouts;

/// <summary>What a movement adds to a layer in one frame.</summary>
public struct Pose
{
    public static readonly Pose Still = new() { Scale = 1, Alpha = 1, Width = 1, Height = 1 };

    /// <summary>Offset in units, and degrees counter-clockwise.</summary>
    public float X, Y, Turn;

    /// <summary>Scale round the origin, opacity, and the scale of one side alone.</summary>
    public float Scale, Alpha, Width, Height;

    public void Set(char property, float value)
    {
        switch (property)
        {
            case 'x': X = value; break;
            case 'y': Y = value; break;
            case 's': Scale = value; break;
            case 'a': Alpha = Math.Clamp(value, 0, 1); break;
            case 'r': Turn = value; break;
            case 'w': Width = value; break;
            case 'h': Height = value; break;
        }
    }
}
