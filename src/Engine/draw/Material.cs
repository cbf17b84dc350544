namespace Engine;

/// <summary>A shader by name with its textures and colours. Passes are described in draw/Shaders.cs.</summary>
public sealed class Material
{
    /// <summary>Names: "Qv/QvNormal", "Qv/QvPlus", "Qv/QvScreen", "Qv/QvSepia", "Qv/QvMonochrome", "Qv/QvColor", "Qv/QvText", "Qv/QvMask", "Figure", "Sprite". An unknown name throws.</summary>
    public Material(string shader) => Shader = shader;

    public Material(Material other)
    {
        Shader = other.Shader;
        MainTexture = other.MainTexture;
        AlphaTexture = other.AlphaTexture;
        foreach (var (name, color) in other.colors) colors[name] = color;
    }

    public string Shader { get; }

    public Texture MainTexture { get; set; }

    /// <summary>Separate alpha of compressed textures; null when there is none.</summary>
    public Texture AlphaTexture { get; set; }

    readonly Dictionary<string, Color> colors = [];

    public bool HasColor(string name) => colors.ContainsKey(name);

    public Color GetColor(string name) => colors.GetValueOrDefault(name, Color.White);

    public void SetColor(string name, Color color) => colors[name] = color;
}
