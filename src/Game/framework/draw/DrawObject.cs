namespace Qv;

/// <summary>
/// Base of every draw request. It waits in a layer's list, once a frame at most, until the layer's camera has rendered.
/// </summary>
public class DrawObject
{
    /// <summary>The next one in the layer's list.</summary>
    public DrawObject? Next;

    /// <summary>It stands in a layer's list.</summary>
    internal bool Queued;

    /// <summary>Colour texture, and the separate alpha of compressed ones. Forgotten when the frame is over.</summary>
    public Engine.Texture? Tex, TexA;

    /// <summary>What was set last while the running layer draws.</summary>
    static Engine.Material? NowMat;
    static Engine.Texture? NowTex;
    static int NowPass;

    /// <summary>Appends the request to the selected layer; without a layer it is dropped.</summary>
    public void Disp() => Graphic.TargetLayer?.Disp(this);

    public void Clear() => Tex = TexA = null;

    /// <summary>Puts the geometry into <see cref="Engine.Graphics"/>.</summary>
    public virtual void Draw() { }

    /// <summary>
    /// Sets material, textures and pass for quads, lines and meshes; costs nothing when they are set already.
    /// </summary>
    protected static void SetMaterial(Engine.Material material, Engine.Texture? texture, Engine.Texture? alpha, int pass)
    {
        if (material == NowMat && texture == NowTex && pass == NowPass) return;
        NowMat = material;
        NowTex = texture;
        NowPass = pass;
        material.MainTexture = texture;
        material.AlphaTexture = alpha;
        Engine.Graphics.SetPass(material, pass);
    }

    protected static void SetMaterial(Engine.Material material, Engine.Texture? texture, int pass) =>
        SetMaterial(material, texture, null, pass);

    protected static void SetMaterial(Engine.Material material, int pass) => SetMaterial(material, null, null, pass);

    /// <summary>Draws one quad with what is set.</summary>
    protected static void AddQuad(in Position4 pos, float z, in Position4 uv, ColorEx col)
    {
        var quad = Engine.Graphics.Quads();
        // The last corner first: one check of the bounds is enough for all.
        quad[3].Set(pos.X3, pos.Y3, z, uv.X3, uv.Y3, col.v);
        quad[0].Set(pos.X0, pos.Y0, z, uv.X0, uv.Y0, col.v);
        quad[1].Set(pos.X1, pos.Y1, z, uv.X1, uv.Y1, col.v);
        quad[2].Set(pos.X2, pos.Y2, z, uv.X2, uv.Y2, col.v);
    }

    /// <summary>Whatever is drawn next sets its material again.</summary>
    protected internal static void SetMaterialNull()
    {
        NowMat = null;
        NowTex = null;
    }
}
