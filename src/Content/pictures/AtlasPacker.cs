using Formats;

namespace Content.Pictures;

/// <summary>
/// Packs pictures into one texture and names their places, in the order that gives the sprite constants.
/// </summary>
public static class AtlasPacker
{
    /// <summary>
    /// The order of sprites in an atlas: upper-cased names by character code, so "_" stands after the letters.
    /// </summary>
    public static int Compare(string a, string b) => string.CompareOrdinal(a.ToUpperInvariant(), b.ToUpperInvariant());

    public static AtlasFile Pack(IReadOnlyCollection<Picture> pictures)
    {
        pictures = [.. pictures.Select(p => AtlasSprite.MayFold(p.Name, p.BoxHeight) ? p.Fold() : p)];
        var width = 256;
        var area = pictures.Sum(p => (long)(p.Width + 2) * (p.Height + 2));
        while ((long)width * width < area || pictures.Any(p => p.Width + 2 > width)) width *= 2;
        var skyline = new Skyline(width);
        var places = new Dictionary<Picture, (int X, int Y)>(ReferenceEqualityComparer.Instance);
        foreach (var picture in pictures.OrderByDescending(p => p.Height)
            .ThenByDescending(p => p.Width)
            .ThenBy(p => p.Name, StringComparer.Ordinal))
        {
            var (x, y) = skyline.Place(picture.Width + 2, picture.Height + 2);
            places.Add(picture, (x + 1, y + 1));
        }
        var height = (skyline.Height + 3) / 4 * 4;
        var file = new AtlasFile { Width = width, Height = height, Pixels = new byte[width * height * 4] };
        foreach (var (picture, (x, y)) in places) Copy(picture, file.Pixels, width, x, y);
        Bleed(file.Pixels, width, height);
        file.Sprites = pictures.Order(Comparer<Picture>.Create((a, b) => Compare(a.Name, b.Name))).Select(p =>
        {
            var (x, y) = places[p];
            float w = p.BoxWidth, h = p.BoxHeight;
            return new AtlasSprite(p.Name, w, h,
                p.Left / w, (h - p.Top - p.Height) / h, (p.Left + p.Width + p.Folded) / w, (h - p.Top) / h,
                x / (float)width, y / (float)height, (x + p.Width) / (float)width, (y + p.Height) / (float)height);
        }).ToArray();
        return file;
    }

    /// <summary>
    /// A texture that is the picture's box, without trim or padding, so that it can repeat or be exchanged.
    /// </summary>
    public static AtlasFile Whole(Picture picture)
    {
        var (width, height) = (picture.BoxWidth, picture.BoxHeight);
        var file = new AtlasFile { Width = width, Height = height, Pixels = new byte[width * height * 4] };
        Copy(picture, file.Pixels, width, picture.Left, height - picture.Top - picture.Height);
        Bleed(file.Pixels, width, height);
        file.Sprites = [new(picture.Name, width, height, 0, 0, 1, 1, 0, 0, 1, 1)];
        return file;
    }

    // The texture's lowest row comes first, the picture's highest.
    static void Copy(Picture picture, byte[] texture, int stride, int x, int y)
    {
        for (var row = 0; row < picture.Height; row++)
        {
            var from = picture.Pixels.AsSpan(row * picture.Width * 4, picture.Width * 4);
            var to = texture.AsSpan(((y + picture.Height - 1 - row) * stride + x) * 4, from.Length);
            for (var i = 0; i < from.Length; i += 4)
            {
                to[i] = from[i + 3];
                to[i + 1] = from[i];
                to[i + 2] = from[i + 1];
                to[i + 3] = from[i + 2];
            }
        }
    }

    // A clear pixel beside a drawn one takes its colour, or linear filtering draws dark rims.
    static void Bleed(byte[] pixels, int width, int height)
    {
        var drawn = new bool[width * height];
        for (var i = 0; i < drawn.Length; i++) drawn[i] = pixels[i * 4] != 0;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                if (!drawn[y * width + x] && Neighbour(drawn, width, height, x, y) is var at && at >= 0)
                    pixels.AsSpan(at * 4 + 1, 3).CopyTo(pixels.AsSpan((y * width + x) * 4 + 1));
    }

    static int Neighbour(bool[] drawn, int width, int height, int x, int y)
    {
        for (var v = Math.Max(0, y - 1); v <= Math.Min(height - 1, y + 1); v++)
            for (var u = Math.Max(0, x - 1); u <= Math.Min(width - 1, x + 1); u++)
                if (drawn[v * width + u]) return v * width + u;
        return -1;
    }

    /// <summary>
    /// The upper edge of what is placed; each rectangle goes to the lowest place that fits, from the left.
    /// </summary>
    sealed class Skyline(int width)
    {
        readonly List<(int X, int Y, int Width)> steps = [(0, 0, width)];
        public int Height { get; private set; }

        public (int X, int Y) Place(int w, int h)
        {
            var (bestX, bestY) = (-1, int.MaxValue);
            for (var i = 0; i < steps.Count && steps[i].X + w <= width; i++)
            {
                var y = 0;
                for (var (j, left) = (i, w); left > 0; left -= steps[j++].Width) y = Math.Max(y, steps[j].Y);
                if (y < bestY) (bestX, bestY) = (steps[i].X, y);
            }
            Raise(bestX, w, bestY + h);
            Height = Math.Max(Height, bestY + h);
            return (bestX, bestY);
        }

        void Raise(int x, int w, int top)
        {
            var at = steps.FindIndex(s => s.X == x);
            steps.Insert(at, (x, top, w));
            for (var i = at + 1; i < steps.Count && steps[i].X < x + w;)
            {
                var step = steps[i];
                var covered = x + w - step.X;
                if (covered >= step.Width) steps.RemoveAt(i);
                else steps[i++] = (step.X + covered, step.Y, step.Width - covered);
            }
        }
    }
}
