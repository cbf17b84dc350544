using System.Numerics;

namespace Content.Layouts;

/// <summary>
/// Reads the line "@ X Y". Before the numbers it may name layers of other layouts, "HomeMenu.FieldButton", whose places
/// are added: a pointer then follows its button when somebody moves that.
/// </summary>
internal static class Origins
{
    public static Vector3 Read(Work work, SourceLine line)
    {
        var layers = line.Words.Skip(1).TakeWhile(word => char.IsAsciiLetter(word[0])).ToArray();
        var origin = line.Words[(1 + layers.Length)..] switch
        {
            [var x, var y] => new Vector3(line.Number(x), line.Number(y), 0),
            [] when layers.Length > 0 => Vector3.Zero,
            _ => throw line.Wrong("number", "an origin has two numbers"),
        };
        return layers.Aggregate(origin, (sum, layer) => sum + PlaceOf(work, line, layer));
    }

    static Vector3 PlaceOf(Work work, SourceLine asking, string name)
    {
        if (name.Split('.') is not [var layout, var layer]
            || work.Files(LayoutStep.Folder, layout + ".txt") is not [var path])
            throw asking.Wrong("layer", $"{name} is no LAYOUT.LAYER");

        var origin = Vector3.Zero;
        foreach (var line in work.SourceLines(path))
        {
            if (line.Words is ["@", _, ..])
            {
                // Two layouts could follow each other for ever.
                if (char.IsAsciiLetter(line.Words[1][0]))
                    throw asking.Wrong("layer", $"{layout} follows another layout itself");
                origin = Read(work, line);
            }
            else if (line.Words.SkipWhile(word => char.IsAsciiDigit(word[0])).FirstOrDefault() == layer)
                return origin + new LayerLine(line).Position;
        }
        throw asking.Wrong("layer", $"{layout} has no layer {layer}");
    }
}
