using Formats;
using SkiaSharp;

namespace Content.Preview;

/// <summary>Shows particles as soft dots or as their sprites, so that their number, size, colour and spread can be judged.</summary>
public sealed class DustPainter(SKCanvas canvas, Func<string, SKImage> find)
{
    /// <summary>Fade functions by number, over the used part of the life.</summary>
    static readonly Func<float, float>[] Fades = [_ => 1, u => 1 - u * u, u => 1 - u, u => u, u => Math.Clamp(Math.Min(4 * u, 4 * (1 - u)), 0, 1), _ => 1];

    public void Draw(Part part, AnimationLayer layer)
    {
        var key = layer.Keys.Last(k => k.Frame <= part.Frame || k.Equals(layer.Keys[0]));
        if (key.XX <= 0) return;
        var spatial = layer.Kind == AnimationLayerKind.Particle3d;
        var (areaX, areaY, speed) = spatial ? (key.YY, key.YZ, key.WX) : (key.YX, key.YY, key.YZ);
        var (first, growth, spread) = spatial ? (key.WY, key.WZ, key.WW) : (key.WX, key.WY, key.WZ);
        var (pullX, pullY) = spatial ? (layer.GravityX, layer.GravityY) : (0, -key.YW);
        var random = new Random(layer.Name.Length);
        float Next(float from, float to) => from + (to - from) * random.NextSingle();
        for (var age = 0f; age * key.XY < 1; age += key.XX)
        {
            var u = age * key.XY;
            var (angle, way, r) = (Next(0, MathF.Tau), Next(0, MathF.Tau), 1 - MathF.Pow(Next(0, 1), 2));
            var pace = speed * MathF.Sin(Next(0, MathF.PI));
            var x = key.XZ + r * MathF.Cos(angle) * areaX + pace * MathF.Cos(way) * age + pullX * age * age / 2;
            var y = key.XW + r * MathF.Sin(angle) * areaY + pace * MathF.Sin(way) * age + pullY * age * age / 2;
            var size = Math.Max(.5f, (first + growth * u) * Next(1 - spread, 1 + spread));
            var alpha = spatial ? (layer.FadeRate > 0 ? Math.Clamp(Math.Min(age, 1 / key.XY - age) * layer.FadeRate, 0, 1) : 1) : Fades[Math.Min((int)layer.Fade, 5)](u);
            var (from, to) = (Stage.Color(key.Color), Stage.Color(key.Color2));
            byte Mix(byte a, byte b) => (byte)(a + (b - a) * u);
            var color = new SKColor(Mix(from.Red, to.Red), Mix(from.Green, to.Green), Mix(from.Blue, to.Blue), (byte)(from.Alpha * alpha * part.Alpha));
            var centre = new SKPoint(960 + part.X + x, 540 - part.Y - y);
            if (layer.Sprite.Length > 0)
            {
                using var tint = new SKPaint { BlendMode = Stage.Blend(layer), ColorFilter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate) };
                var image = find(Cycled(layer, age));
                canvas.DrawImage(image, SKRect.Create(centre.X - size, centre.Y - size, 2 * size, 2 * size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), tint);
                continue;
            }
            using var shader = SKShader.CreateRadialGradient(centre, size, [color, color, color.WithAlpha(0)], [0, .35f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, BlendMode = Stage.Blend(layer), IsAntialias = true };
            canvas.DrawCircle(centre, size, paint);
        }
    }

    /// <summary>The sprite of a cycle that a particle of that age shows; the names count up.</summary>
    static string Cycled(AnimationLayer layer, float age) => layer.AnimeSize < 2 ? layer.Sprite
        : layer.Sprite[..^1] + (char)(layer.Sprite[^1] + (int)(age / layer.AnimeFrames) % layer.AnimeSize);
}
