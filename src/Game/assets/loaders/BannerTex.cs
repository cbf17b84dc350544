/// <summary>A downloaded banner picture as one sprite.</summary>
public sealed class BannerTex
{
    public bool Ready { get; private set; }

    public Qv.Atlas.Texture Tex { get; private set; }

    /// <summary>False when the bytes are no PNG; the picture then stays as it was.</summary>
    public bool Init(byte[]? data)
    {
        if (data == null || Engine.Texture.FromPng(data) is not { } texture) return false;
        Take(texture);
        return true;
    }

    /// <summary>For a picture that cannot be had.</summary>
    internal void InitEmpty() => Take(Engine.Texture.White);

    void Take(Engine.Texture texture)
    {
        Tex = new()
        {
            Tex = texture,
            W = texture.Width,
            H = texture.Height,
            X1 = 1,
            Y1 = 1,
            Uv = new(0, 0, 1, 0, 1, 1, 0, 1),
        };
        Ready = true;
    }
}
