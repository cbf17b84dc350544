using Formats;

namespace Engine;

/// <summary>What an emitter sends out, with the picture on each particle.</summary>
public sealed class ParticleSettings(TemplateFile.Emitter emitter)
{
    public TemplateFile.Emitter Emitter => emitter;

    public Texture? Texture;

    /// <summary>The picture's part of the texture.</summary>
    public float U0, V0, U1 = 1, V1 = 1;

    /// <summary>Height of the picture when its width is 1.</summary>
    public float Aspect = 1;

    Material? material;

    internal Material Material => material ??= MakeMaterial();

    Material MakeMaterial()
    {
        var made = new Material("Sprite") { MainTexture = Texture };
        // Effects are faded through this colour.
        made.SetColor("_TintColor", Color.White);
        return made;
    }
}
