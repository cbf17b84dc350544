using System.Numerics;
using Engine;

/// <summary>Fills the window until the game draws something itself: the moon over a line of text.</summary>
public static class Greeting
{
    const string Text = "蔵に灯がともるまで、少しお待ちください。";
    const int Side = 512, TextSize = 64;

    public static void Show()
    {
        var font = Font.Default;
        var moon = new Material("Qv/QvNormal") { MainTexture = PaintMoon() };
        var letters = new Material("Qv/QvText");
        var camera = new SceneObject("greeting").Add<Camera>();
        camera.Background = Color.FromPacked(0x241530FF);
        camera.Orthographic = true;
        camera.OrthographicSize = 540;
        camera.Near = -1;
        camera.Far = 1;
        camera.AfterRender += () =>
        {
            Graphics.SetPass(moon, 0);
            Quad(new(-Side / 2, -60), new(Side, Side), new(0, 0), new(1, 1), 0xFFFFFFFF);
            font.Request(Text, TextSize);
            letters.MainTexture = font.Texture;
            Graphics.SetPass(letters, 0);
            var x = -Text.Length * TextSize / 2f;
            foreach (var character in Text)
            {
                font.TryGet(character, TextSize, out var glyph);
                Quad(new(x + glyph.MinX, -240 + glyph.MinY), new(glyph.Width, glyph.Height), new(glyph.U0, glyph.V0), new(glyph.U2, glyph.V2), 0xFFF4DCFF);
                x += glyph.Advance;
            }
        };
    }

    static void Quad(Vector2 at, Vector2 size, Vector2 uv0, Vector2 uv1, uint color)
    {
        var to = Graphics.Quads();
        to[0].Set(at.X, at.Y, 0, uv0.X, uv0.Y, color);
        to[1].Set(at.X + size.X, at.Y, 0, uv1.X, uv0.Y, color);
        to[2].Set(at.X + size.X, at.Y + size.Y, 0, uv1.X, uv1.Y, color);
        to[3].Set(at.X, at.Y + size.Y, 0, uv0.X, uv1.Y, color);
    }

    /// <summary>A warm disc with a soft glow.</summary>
    static Texture PaintMoon()
    {
        var argb = new byte[Side * Side * 4];
        for (var i = 0; i < Side * Side; i++)
        {
            var distance = new Vector2(i % Side - Side / 2, i / Side - Side / 2).Length() / (Side / 2);
            var disc = Math.Clamp((.6f - distance) * 100, 0, 1);
            var glow = Math.Max(0, 1 - distance) * .6f;
            argb[i * 4] = (byte)(255 * Math.Max(disc, glow));
            (argb[i * 4 + 1], argb[i * 4 + 2], argb[i * 4 + 3]) = (255, 225, 160);
        }

        return new Texture(Side, Side, TextureFormat.Argb32, argb);
    }
}
