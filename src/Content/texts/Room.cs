using Formats;

namespace Content.Texts;

/// <summary>
/// Where a layout shows a text: its size and point, the box around it, and the buttons that it must leave free.
/// </summary>
internal sealed class Room
{
    /// <summary>What a text keeps from the sides of the layer around it.</summary>
    const float Margin = 12;

    /// <summary>A layer on the screen, from its lower left to its upper right corner.</summary>
    readonly record struct Box(float Left, float Bottom, float Right, float Top)
    {
        public bool Meets(Box other) =>
            Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;
    }

    readonly string name;
    readonly float size;
    readonly AnimationKey point;
    readonly Box box;
    readonly List<(string Name, Box Box)> buttons = [];

    /// <param name="work">The job that asks.</param>
    /// <param name="line">The line that names the place.</param>
    /// <param name="layout">Its name.</param>
    /// <param name="text">The layer that shows the text.</param>
    /// <param name="around">The layer around it, or a size such as "180x40" that lies like the text.</param>
    public Room(Work work, SourceLine line, string layout, string text, string around)
    {
        var path = $"items/Ae/{layout}.bytes";
        if (!work.Exists(path)) throw line.Wrong("layout", $"there is no layout {layout}");
        var file = AnimationFile.Read(work.Read(path));
        var rest = Array.Find(file.Markers, marker => marker.Name == "Loop")?.StartFrame ?? 0;
        AnimationLayer Find(string name) =>
            Array.Find(file.Layers, layer => layer.Name == name)
            ?? throw line.Wrong("layer", $"{layout} has no layer {name}");
        AnimationKey Pose(AnimationLayer layer) => layer.Keys.Last(key => key.Frame <= rest);

        var shown = Find(text);
        if (shown.Kind != AnimationLayerKind.Text) throw line.Wrong("layer", $"{text} shows no text");
        name = $"{layout}.{text}";
        size = shown.Height;
        point = Pose(shown);
        if (char.IsAsciiDigit(around[0]))
        {
            var (width, height) = line.Pair(around, "x");
            box = Lay(width, height);
            return;
        }
        box = Bounds(Pose(Find(around)));
        box = box with { Left = box.Left + Margin, Right = box.Right - Margin };
        var others = file.Layers.Where(layer => layer.Kind == AnimationLayerKind.Button && layer.Name != around);
        foreach (var button in others)
            buttons.Add((button.Name, Bounds(Pose(button))));
    }

    /// <summary>Why the text does not fit, or null.</summary>
    public string? Misfit(Ruler ruler, string text)
    {
        var (width, height) = ruler.Measure(text, size);
        var place = Lay(width, height);
        var wide = Math.Max(box.Left - place.Left, place.Right - box.Right);
        var high = Math.Max(box.Bottom - place.Bottom, place.Top - box.Top);
        return wide > 0 ? $"is {MathF.Ceiling(wide / size * 2) / 2} letters too long for {name}"
            : high > 0 ? $"has {MathF.Ceiling(2 * high / size)} lines too many for {name}"
            : buttons.Find(button => button.Box.Meets(place)).Name is { } button ? $"runs into {button} in {name}"
            : null;
    }

    Box Lay(float width, float height)
    {
        var left = point.XX - width * (1 + point.YX) / 2;
        return new(left, point.XY - height / 2, left + width, point.XY + height / 2);
    }

    /// <summary>A layer's corner and its two sides, which lie along the axes.</summary>
    static Box Bounds(AnimationKey key) => new(key.WX, key.WY, key.WX + key.XX, key.WY + key.YY);
}
