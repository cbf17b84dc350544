namespace Engine;

/// <summary>
/// A skeleton with its pictures and movements; shared by all figures made from it. Its units have their origin at the
/// ground point, x to the right, y up.
/// </summary>
public sealed class FigureData
{
    public string Name = "";
    public Texture? Texture;
    public FigureBone[] Bones = [];

    /// <summary>Pictures in drawing order, back to front.</summary>
    public FigureSlot[] Slots = [];

    public FigureAnimation[] Animations = [];

    /// <summary>Game units for one unit of the data.</summary>
    public float Scale = 1;

    /// <summary>Bounds in the resting pose, in units of the data.</summary>
    public float X, Y, Width, Height;

    Material? material;

    /// <summary>One for all figures of these data, so that neighbours share a draw call.</summary>
    internal Material Material => material ??= new Material("Figure") { MainTexture = Texture };

    internal FigureAnimation? Find(string animation) => Array.Find(Animations, known => known.Name == animation);
}
