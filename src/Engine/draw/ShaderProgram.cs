using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Gpu;

namespace Engine;

/// <summary>A compiled program with the values last given to it.</summary>
internal sealed unsafe class ShaderProgram
{
    static readonly Dictionary<string, ShaderProgram> compiled = [];

    readonly uint id;
    readonly int viewProjection, tint, highlight;
    Color lastTint, lastHighlight;
    int lastView = -1;

    ShaderProgram(string variant)
    {
        var defines = string.Concat(variant.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(word => $"#define {word}\n"));
        var vertex = Compile(GLEnum.VertexShader, "#version 330 core\n" + defines + Shaders.Vertex);
        var fragment = Compile(GLEnum.FragmentShader, "#version 330 core\n" + defines + Shaders.Fragment);
        id = Gl.CreateProgram();
        Gl.AttachShader(id, vertex);
        Gl.AttachShader(id, fragment);
        Gl.LinkProgram(id);
        if (Gl.GetProgram(id, GLEnum.LinkStatus) == 0)
            throw new InvalidOperationException($"Shader \"{variant}\": {Gl.GetProgramInfoLog(id)}");
        Gl.DeleteShader(vertex);
        Gl.DeleteShader(fragment);
        viewProjection = Gl.GetUniformLocation(id, "viewProjection");
        tint = Gl.GetUniformLocation(id, "tint");
        highlight = Gl.GetUniformLocation(id, "highlight");
        Gl.UseProgram(id);
        Gl.Uniform1(Gl.GetUniformLocation(id, "alphaTexture"), 1);
    }

    /// <summary>True while its context is open.</summary>
    public bool Alive { get; private set; } = true;

    public static ShaderProgram Get(string variant)
    {
        if (!compiled.TryGetValue(variant, out var program)) compiled[variant] = program = new ShaderProgram(variant);
        return program;
    }

    /// <summary>Called while the context closes, which takes the programs with it.</summary>
    public static void FreeAll()
    {
        foreach (var program in compiled.Values) program.Alive = false;
        compiled.Clear();
    }

    public void Use() => Gl.UseProgram(id);

    /// <summary>The number identifies the view, so that an unchanged one is not sent again.</summary>
    public void SetView(int number, in Matrix4x4 matrix)
    {
        if (number == lastView) return;
        lastView = number;
        fixed (Matrix4x4* values = &matrix) Gl.UniformMatrix4(viewProjection, 1, false, (float*)values);
    }

    public void SetColors(in Color newTint, in Color newHighlight)
    {
        if (newTint != lastTint) Gl.Uniform4(tint, newTint.R, newTint.G, newTint.B, newTint.A);
        if (newHighlight != lastHighlight)
            Gl.Uniform4(highlight, newHighlight.R, newHighlight.G, newHighlight.B, newHighlight.A);
        lastTint = newTint;
        lastHighlight = newHighlight;
    }

    static uint Compile(GLEnum kind, string source)
    {
        var shader = Gl.CreateShader(kind);
        Gl.ShaderSource(shader, source);
        Gl.CompileShader(shader);
        return Gl.GetShader(shader, GLEnum.CompileStatus) != 0
            ? shader
            : throw new InvalidOperationException($"Shader: {Gl.GetShaderInfoLog(shader)}");
    }
}
