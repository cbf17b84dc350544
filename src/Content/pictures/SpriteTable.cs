namespace Content.Pictures;

/// <summary>Names and boxes of an atlas's sprites, known without drawing them.</summary>
public sealed class SpriteTable(string atlas, IEnumerable<(string Name, int Width, int Height)> sprites)
{
    readonly List<(string Name, int Width, int Height)> sprites = [.. sprites];

    public string Atlas => atlas;
    public int Count => this.sprites.Count;
    public (string Name, int Width, int Height) this[int index] => this.sprites[index];

    public int IndexOf(string name) => this.sprites.FindIndex(sprite => sprite.Name == name);
}
