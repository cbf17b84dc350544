namespace Engine;

/// <summary>A shader by name with its textures and colours. Passes are described in draw/Shaders.cs.</summary>
public sealed class Material
{
    readonly ShaderPass[] passes;
    readonly Dictionary<string, Color> colors = [];
    readonly Dictionary<string, float> numbers = [];

    /// <summary>
    /// Names: "Qv/QvNormal", "Qv/QvPlus", "Qv/QvScreen", "Qv/QvSepia", "Qv/QvMonochrome", "Qv/QvColor", "Qv/QvText",
    /// "Qv/QvMask", "Figure", "Sprite". An unknown name throws.
    /// </summary>
    public Material(string shader)
    {
        Shader = shader;
        passes = Shaders.Find(shader);
    }

    public Material(Material other) : this(other.Shader)
    {
        MainTexture = other.MainTexture;
        AlphaTexture = other.AlphaTexture;
        foreach (var (name, color) in other.colors) SetColor(name, color);
        foreach (var (name, number) in other.numbers) SetFloat(name, number);
        Slide = other.Slide;
    }

    public string Shader { get; }

    public Texture? MainTexture { get; set; }

    /// <summary>The texture with the alpha of a compressed one; null when there is none.</summary>
    public Texture? AlphaTexture { get; set; }

    /// <summary>Multiplied with the colour of everything drawn.</summary>
    internal Color Tint { get; private set; } = Color.White;

    /// <summary>Light that is added to the colour, as strong as its alpha.</summary>
    internal Color Highlight { get; private set; }

    /// <summary>
    /// Names a number of the material that slides the texture of meshes and lines: times the factor, it is added to u.
    /// </summary>
    public (string Number, float Factor)? Slide { get; set; }

    /// <summary>What is added to u.</summary>
    internal float Shift => Slide is var (number, factor) ? GetFloat(number) * factor : 0;

    /// <summary>0 for a number that was never set.</summary>
    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    public void SetFloat(string name, float number) => numbers[name] = number;

    public bool HasColor(string name) => colors.ContainsKey(name);

    public Color GetColor(string name) => colors.GetValueOrDefault(name, Color.White);

    /// <summary>
    /// "_TintColor" is multiplied with the texture's colours, "_HighlightColor" is added, and the alpha of
    /// "_MasterOpacity" fades the result.
    /// </summary>
    public void SetColor(string name, Color color)
    {
        colors[name] = color;
        var tint = GetColor("_TintColor");
        Tint = tint with { A = tint.A * GetColor("_MasterOpacity").A };
        Highlight = colors.GetValueOrDefault("_HighlightColor");
    }

    internal ShaderPass Pass(int number) =>
        (uint)number < passes.Length && passes[number] is { } pass
            ? pass
            : throw new ArgumentException($"{Shader} has no pass {number}.");
}
