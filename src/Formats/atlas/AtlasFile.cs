namespace Formats;

/// <summary>A sprite atlas as its file holds it: one texture, for two formats a second one with the alpha, and the table of its sprites.</summary>
public sealed class AtlasFile
{
    public const string Version = "Qv1.05";

    public AtlasFormat Format = AtlasFormat.Argb32;
    public int Width, Height;

    /// <summary>Raw texture data of the format; <see cref="Alpha"/> only where the format keeps the alpha apart.</summary>
    public byte[] Pixels = [], Alpha;

    public AtlasSprite[] Sprites = [];

    public static AtlasFile Read(byte[] bytes) => throw new NotImplementedException();

    public byte[] Write() => throw new NotImplementedException();
}
