namespace Formats;

/// <summary>One layer of an animation: what it shows, when, and its keyframes in ascending order.</summary>
public sealed class AnimationLayer
{
    public string Name = "";
    public AnimationLayerKind Kind;

    /// <summary>First and last frame on which the layer is shown.</summary>
    public int InFrame, OutFrame;

    /// <summary>Name of a sprite in the player's atlases, or empty.</summary>
    public string Sprite = "";

    /// <summary>The exported box. For text <see cref="Height"/> is the font size.</summary>
    public float Width, Height;

    /// <summary>Blend kind: normal 0, plus 1, screen 2, sepia 3, monochrome 4.</summary>
    public byte Blend;

    /// <summary>
    /// How many sprites the layer cycles through (0: a still one), and for how many ticks each is held.
    /// </summary>
    public short AnimeSize, AnimeFrames;

    /// <summary>3D sprites and 3D text: drawn without a depth test.</summary>
    public bool DepthTestOff;

    /// <summary>Particles: slots of the ring; the player raises them to a power of two.</summary>
    public int RingSize;

    /// <summary>Particles: number of a built-in texture; 255 in 3D takes the layer's sprite.</summary>
    public byte ParticleTexture;

    /// <summary>2D particles: number of the fade function.</summary>
    public byte Fade;

    /// <summary>3D particles: change of speed in each update, and the step by which they fade in and out.</summary>
    public float GravityX, GravityY, GravityZ, FadeRate;

    /// <summary>Text: 0 centre, 1 left, else right.</summary>
    public byte Align;

    /// <summary>Text: outline width (0 or less: none) and its packed colour.</summary>
    public float Outline;
    public uint OutlineColor;

    /// <summary>
    /// Numbers: whether they end in their box, and how many digits they always show (0: as many as needed).
    /// </summary>
    public bool RightAligned;
    public byte Digits;

    public AnimationKey[] Keys = [];
}
