namespace Formats;

/// <summary>What a layer of an animation is; the numbers stand in the file.</summary>
public enum AnimationLayerKind : byte
{
    Sprite = 0,
    Sprite3d = 1,
    Mask = 2,
    Particle = 3,
    Particle3d = 4,
    Text = 5,
    Text3d = 6,
    Nested = 7,
    Event = 8,
    Button = 9,
    Number = 10,
}
