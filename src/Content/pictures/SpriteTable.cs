namespace Content.Pictures;

/// <summary>Names and boxes of an atlas's sprites, known without drawing them.</summary>
public sealed class SpriteTable(string atlas, IEnumerable<(string Name, int Width, int Height)> boxes)
{
    readonly List<(string Name, int Width, int Height)> sprites = [.. boxes];

    public string Atlas => atlas;
    public int Count => sprites.Count;
    public (string Name, int Width, int Height) this[int index] => sprites[index];

    public int IndexOf(string name) => sprites.FindIndex(sprite => sprite.Name == name);
}
