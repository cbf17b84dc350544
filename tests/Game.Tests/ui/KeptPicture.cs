using System.Runtime.CompilerServices;
using SkiaSharp;
using TestHost;

namespace Game.Tests.Ui;

/// <summary>
/// Compares a picture with the small one in <c>shown</c> that somebody has looked at. <c>./test --renew NAME</c> writes
/// them anew after an intended change.
/// </summary>
static class KeptPicture
{
    /// <summary>
    /// A square of so many pixels is one of the small picture. A wrong digit still shows in it, another machine's
    /// rounding doesn't.
    /// </summary>
    const int Square = 8;

    /// <summary>Colours are kept in these steps, which halves the files.</summary>
    const int Step = 8;

    const int Tolerance = 20;

    static readonly bool renews = Environment.GetEnvironmentVariable("RENEW_TEXTS") == "1";

    static string Renewal => $"./test --renew {TestContext.Current.TestMethod?.MethodName}";

    public static void Check(string name, Picture picture)
    {
        var path = Path.Combine(Folder(), name + ".png");
        var now = Shrink(picture);
        if (renews)
        {
            now.Save(path);
            return;
        }
        Assert.True(File.Exists(path), $"{name} is new. Keep it with {Renewal}, and look at {path}");
        using var file = SKBitmap.Decode(path);
        using var bitmap = file.Copy(SKColorType.Rgba8888);
        var kept = bitmap.Bytes;
        Assert.True(kept.Length == now.Rgba.Length, $"{name} has another size.");
        var unlike = Enumerable.Range(0, kept.Length)
            .Where(at => Math.Abs(now.Rgba[at] - kept[at]) > Tolerance)
            .Select(at => (X: at / 4 % now.Width * Square, Y: at / 4 / now.Width * Square))
            .ToArray();
        if (unlike.Length == 0) return;
        Assert.Fail(
            $"{name} looks different between {unlike.Min(place => place.X)}, {unlike.Min(place => place.Y)} "
            + $"and {unlike.Max(place => place.X) + Square}, {unlike.Max(place => place.Y) + Square} "
            + "from its upper left corner. "
            + $"If it should: {Renewal}, and look at the picture.");
    }

    static string Folder([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(here, "../../shown"));

    static Picture Shrink(Picture picture)
    {
        var (width, height) = (picture.Width / Square, picture.Height / Square);
        var small = new byte[width * height * 4];
        for (var at = 0; at < small.Length; at++)
        {
            var corner = (at / 4 / width * picture.Width + at / 4 % width) * Square * 4 + at % 4;
            var sum = 0;
            for (var y = 0; y < Square; y++)
                for (var x = 0; x < Square; x++) sum += picture.Rgba[corner + (y * picture.Width + x) * 4];
            small[at] = (byte)Math.Min(byte.MaxValue, (sum / (Square * Square) + Step / 2) / Step * Step);
        }
        return new(width, height, small);
    }
}
