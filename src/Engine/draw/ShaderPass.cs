namespace Engine;

/// <summary>One way to draw with a shader: the program's variant and the fixed settings beside it.</summary>
/// <param name="Variant">Words defined in the program's source, divided by blanks.</param>
internal sealed record ShaderPass(
    string Variant,
    Blend Blend = Blend.Alpha,
    DepthTest Test = DepthTest.Off,
    bool WritesDepth = false,
    bool WritesColor = true)
{
    ShaderProgram? program;
    ShaderPass? unblended, flat;

    /// <summary>Whether it reads a texture.</summary>
    public bool Textured { get; } = !Variant.Contains("PLAIN", StringComparison.Ordinal);

    /// <summary>The same pass for opaque pixels.</summary>
    public ShaderPass Unblended => unblended ??= new(Variant, Blend.None, Test, WritesDepth, WritesColor);

    /// <summary>The same pass with less work for each pixel: one colour, no perspective, no highlight.</summary>
    public ShaderPass Flat => flat ??= new(Variant + " FLAT", Blend, Test, WritesDepth, WritesColor);

    /// <summary>Compiled at the first use in each context.</summary>
    public ShaderProgram Program => program is { Alive: true } ? program : program = ShaderProgram.Get(Variant);
}
