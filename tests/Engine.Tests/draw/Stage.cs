using System.Numerics;
using TestHost;

namespace Engine.Tests;

/// <summary>Cameras and shapes for pictures in the units of the game: 1920 x 1080, origin in the middle.</summary>
static class Stage
{
    const float Distance = 2666.5024f;

    /// <summary>Where the opening shapes of a mask lie, and how much larger they are there.</summary>
    const float Behind = Distance * 3, BehindScale = 4;

    public static Camera Layer(int depth, Action draw, ClearFlags clear = ClearFlags.Nothing)
    {
        var camera = new SceneObject("layer").Add<Camera>();
        camera.Depth = depth;
        camera.Clear = clear;
        camera.Near = 1;
        camera.Far = Distance * 4 + 1;
        camera.Object.LocalPosition = new Vector3(0, 0, -Distance);
        camera.AfterRender += draw;
        Fit(camera);
        return camera;
    }

    /// <summary>Sees 1920 x 1080 units at least, more where the window has another shape.</summary>
    public static void Fit(Camera camera)
    {
        var height = Math.Max(1080, 1920f * Window.Height / Window.Width);
        camera.FieldOfView = MathF.Atan2(height / 2, Distance) * 360 / MathF.PI;
    }

    public static void Quad(float x, float y, float w, float h, uint color = 0xFFFFFFFF, float z = 0) =>
        Corners(Graphics.Quads(), x - w / 2, y - h / 2, x + w / 2, y + h / 2, z, color);

    /// <summary>Closes the view for everything that is drawn inside a mask.</summary>
    public static void CloseMask(Material mask)
    {
        Graphics.SetPass(mask, 4);
        Quad(0, 0, 2, 2, z: 1.01f - Distance);
    }

    public static void OpenMask(Material mask, float x, float y, float w, float h, int pass = 0)
    {
        Graphics.SetPass(mask, pass);
        Quad(x * BehindScale, y * BehindScale, w * BehindScale, h * BehindScale, z: Behind);
    }

    /// <summary>One line, its baseline beginning at x, y.</summary>
    public static void Text(Font font, string text, int size, float x, float y, uint color)
    {
        font.Request(text, size);
        foreach (var character in text)
        {
            font.TryGet(character, size, out var glyph);
            var to = Graphics.Quads();
            Corners(to, x + glyph.MinX, y + glyph.MinY, x + glyph.MinX + glyph.Width, y + glyph.MinY + glyph.Height, 0, color);
            (to[0].U, to[0].V) = (glyph.U0, glyph.V0);
            (to[1].U, to[1].V) = (glyph.U1, glyph.V1);
            (to[2].U, to[2].V) = (glyph.U2, glyph.V2);
            (to[3].U, to[3].V) = (glyph.U3, glyph.V3);
            x += glyph.Advance;
        }
    }

    /// <summary>The committed fonts, also where no content was built.</summary>
    public static Font LoadFont(string file = "ZenMaruGothic_900Black.ttf") => new(file, File.ReadAllBytes(FontFile(file)));

    public static string FontFile(string file)
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "content", "font", file) is var path && File.Exists(path)) return path;
        throw new FileNotFoundException(file);
    }

    static void Corners(Span<Vertex> to, float left, float bottom, float right, float top, float z, uint color)
    {
        to[0].Set(left, bottom, z, 0, 0, color);
        to[1].Set(right, bottom, z, 1, 0, color);
        to[2].Set(right, top, z, 1, 1, color);
        to[3].Set(left, top, z, 0, 1, color);
    }
}
