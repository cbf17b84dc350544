namespace Engine;

/// <summary>One picture hung on a bone; several pictures can take its place (closed eyes, open mouth).</summary>
public sealed class FigureSlot
{
    public string Name = "";
    public int Bone;

    /// <summary>The first one is shown unless a movement says otherwise.</summary>
    public FigurePicture[] Pictures = [];
}
