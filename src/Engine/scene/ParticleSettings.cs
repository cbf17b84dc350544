namespace Engine;

/// <summary>What an emitter sends out. Seconds, game units and degrees.</summary>
public sealed class ParticleSettings
{
    /// <summary>Sent at once when it starts.</summary>
    public int Burst;

    /// <summary>Sent each second, for <see cref="Duration"/> seconds.</summary>
    public float Rate;

    public float Duration = 1;

    /// <summary>
    /// Direction 0 is to the right, 90 up. Turn is that of the picture, counter-clockwise. Life and direction are fixed
    /// at birth.
    /// </summary>
    public ParticleRange Life = new(1), Size = new(10), Alpha = new(1), Speed = new(0), Direction = new(0),
        Turn = new(0);

    /// <summary>Downward pull in units a second, each second.</summary>
    public float Fall;

    /// <summary>Half width and half height of the area where particles begin.</summary>
    public float AreaX, AreaY;

    public uint StartColor = 0xFFFFFFFF, EndColor = 0xFFFFFFFF;
    public bool Additive;

    /// <summary>Seconds before the first particle.</summary>
    public float Delay;

    /// <summary>The share of the life after which the alpha begins to change.</summary>
    public float Hold;

    /// <summary>How far along their direction particles begin.</summary>
    public float Ring;

    /// <summary>The direction is added to the turn: the right side of the picture points ahead.</summary>
    public bool Face;

    /// <summary>The picture on each particle, as a part of a texture.</summary>
    public Texture? Texture;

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
