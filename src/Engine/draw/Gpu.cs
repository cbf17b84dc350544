using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// The open OpenGL context. GPU objects die with it, so each of them remembers the generation that it belongs to.
/// </summary>
internal static class Gpu
{
    static readonly ConcurrentQueue<(int Generation, uint Texture)> dropped = new();
    static readonly string[] softwareDrivers = ["llvmpipe", "softpipe", "software"];

    /// <summary>Ask only while a context is open.</summary>
    public static GL Gl { get; private set; } = null!;

    /// <summary>The processor does the drawing, so a frame costs as much as its pixels.</summary>
    public static bool IsSoftware { get; private set; }

    /// <summary>Grows by one with each new context.</summary>
    public static int Generation { get; private set; }

    public static void Start(Func<string, nint> address)
    {
        Gl = GL.GetApi(address);
        Generation++;
        TextureMemory.Start();
        var renderer = Gl.GetStringS(GLEnum.Renderer);
        IsSoftware = softwareDrivers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>For the log.</summary>
    public static string Card =>
        $"{Gl.GetStringS(GLEnum.Renderer)} ({Gl.GetStringS(GLEnum.Vendor)}), OpenGL {Gl.GetStringS(GLEnum.Version)}";

    public static void Stop()
    {
        Painter.Free();
        ShaderProgram.FreeAll();
        StillCells.Free();
        PictureBuffer.Free();
        Gl = null!;
        dropped.Clear();
    }

    /// <summary>
    /// Hands over a texture for deletion, from any thread, finalisers included. The main thread deletes it before the
    /// next frame.
    /// </summary>
    public static void Drop(int generation, uint texture) => dropped.Enqueue((generation, texture));

    public static void DeleteDropped()
    {
        while (dropped.TryDequeue(out var old))
        {
            if (old.Generation == Generation) Gl.DeleteTexture(old.Texture);
        }
    }
}
