namespace Qv;

/// <summary>Holds a texture of the game's own files, or one that was made for it and ends with it.</summary>
public sealed class Texture
{
    readonly bool asset_bundle_;
    Engine.Texture? texture_;

    /// <summary>From the game's own files.</summary>
    public Texture(string path) : this(Engine.Resources.Load<Engine.Texture>(path)!) { }

    public Texture(Engine.Texture texture)
    {
        texture_ = texture;
        WrapMode = Engine.TextureWrap.Clamp;
    }

    /// <summary>From the bytes of a PNG; fails when they are none.</summary>
    public Texture(byte[] png)
        : this(Engine.Texture.FromPng(png) ?? throw new InvalidDataException("These bytes are no picture.")) =>
        asset_bundle_ = true;

    public float W => texture_!.Width;

    public float H => texture_!.Height;

    public bool Active => texture_ != null;

    public Engine.TextureWrap WrapMode
    {
        get => texture_!.Wrap;
        set
        {
            if (texture_ != null) texture_.Wrap = value;
        }
    }

    public Engine.TextureFilter FilterMode { get => texture_!.Filter; set => texture_!.Filter = value; }

    public static implicit operator Engine.Texture?(Texture? texture) => texture?.texture_;

    /// <summary>Lets go of the texture; one from the game's own files lives on for others.</summary>
    public void Delete()
    {
        if (asset_bundle_) texture_?.Destroy();
        texture_ = null;
    }
}
