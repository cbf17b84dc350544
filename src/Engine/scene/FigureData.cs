using Formats;

namespace Engine;

/// <summary>A skeleton with its texture; shared by all figures made from it.</summary>
public sealed class FigureData(FigureFile file, Texture? texture = null)
{
    Material? material;

    public FigureFile File => file;

    /// <summary>One for all figures of these data, so that neighbours share a draw call.</summary>
    internal Material Material => material ??= new Material("Figure") { MainTexture = texture };

    internal FigureFile.Movement? Find(string animation) =>
        Array.Find(file.Movements, known => known.Name == animation);
}
