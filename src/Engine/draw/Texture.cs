namespace Engine;

/// <summary>Layout of raw texture bytes; the values are those of the atlas files.</summary>
public enum TextureFormat
{
    Argb32 = 1,
    PvrtcRgb4 = 2,
    EtcRgb4 = 3,
    Dxt1 = 4,
    Dxt5 = 5,
}

public enum TextureWrap
{
    Clamp,
    Repeat,
}

public enum TextureFilter
{
    Linear,
    Nearest,
}

/// <summary>A picture on the graphics card. Raw data begins with the lowest row; v = 0 is the lower edge. One that nothing refers to gives its memory back by itself.</summary>
public sealed class Texture
{
    /// <summary>Keeps the bytes until the first use on the main thread; throws when they are too few for the size.</summary>
    public Texture(int width, int height, TextureFormat format, byte[] data) => throw new NotImplementedException();

    /// <summary>Decodes a PNG; null when it is none, or larger than 4096 on a side.</summary>
    public static Texture FromPng(byte[] png) => throw new NotImplementedException();

    /// <summary>One white pixel.</summary>
    public static Texture White => throw new NotImplementedException();

    public int Width { get; }

    public int Height { get; }

    public string Name { get; set; } = "";

    public TextureWrap Wrap { get; set; }

    public TextureFilter Filter { get; set; }

    /// <summary>Gives the memory back now; drawing it afterwards draws nothing.</summary>
    public void Destroy() => throw new NotImplementedException();

    public bool Destroyed { get; private set; }
}
