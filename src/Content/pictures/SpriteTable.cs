namespace Content.Pictures;

/// <summary>Names and boxes of an atlas's sprites, known without drawing them.</summary>
public sealed class SpriteTable(string atlas, IEnumerable<(string Name, int Width, int Height)> sprites)
{
    readonly List<(string Name, int Width, int Height)> sprites_ = [.. sprites];

    public string Atlas => atlas;
    public int Count => sprites_.Count;
    public (string Name, int Width, int Height) this[int index] => sprites_[index];

    public int IndexOf(string name) => sprites_.FindIndex(sprite => sprite.Name == name);
}
