/*
 * Reads a layout line by line and builds its animation once all lines are known. Read sends each
 * line by its first word to the markers, the atlases, the origin, the styles or the layers. Layers
 * wait as parsed lines, because their movements need every marker and the final length, even those
 * given further down. Build then has a LayerBuilder make each one. Report wraps each line and each
 * layer, so one fault in the layout does not hide the next.
 */
using System.Numerics;
using Content.Pictures;
using Formats;

namespace Content.Layouts;

/// <summary>Turns a layout source into an animation file.</summary>
public sealed class LayoutCompiler
{
    readonly Work work;
    readonly string path;
    readonly Func<string, SpriteTable?> findAtlas;
    readonly Styles styles;
    readonly List<AnimationMarker> markers = [];
    /// <summary>
    /// Sorted by place in the file; each layer keeps the origin that was in force at its line.
    /// </summary>
    readonly SortedList<int, (LayerLine Source, Vector3 Origin)> layers = [];
    readonly List<SpriteTable> atlases = [];
    Vector3 origin;
    /// <summary>
    /// The length from a "last" line; -1 leaves it to the markers.
    /// </summary>
    int last = -1;

    LayoutCompiler(Work work, string path, Palette palette, Func<string, SpriteTable?> findAtlas)
    {
        this.work = work;
        this.path = path;
        this.findAtlas = findAtlas;
        styles = Styles.Read(work, palette);
    }

    /// <summary>Reports every fault to the job; the file then lacks the layers that have one.</summary>
    public static AnimationFile Compile(
        Work work, string path, Palette palette, Func<string, SpriteTable?> findAtlas) =>
        Compile(work, path, palette, findAtlas, out _);

    public static AnimationFile Compile(
        Work work,
        string path,
        Palette palette,
        Func<string, SpriteTable?> findAtlas,
        out IReadOnlyList<SpriteTable> atlases)
    {
        var compiler = new LayoutCompiler(work, path, palette, findAtlas);
        // This is the live list, still empty here; ReadHead fills it before the method returns.
        atlases = compiler.atlases;
        foreach (var line in work.SourceLines(path)) compiler.Report(() => compiler.Read(line));
        return compiler.Build();
    }

    /// <summary>
    /// A fault of this layout is noted and the work goes on, while one from another path leaves
    /// Compile. What the action did before its fault remains, such as atlases already added.
    /// </summary>
    void Report(Action action)
    {
        try { action(); }
        // After a fault in another file, such as a drawing, every line here would be one too.
        catch (SourceError fault) when (fault.Path == path)
        {
            work.Error(fault.Path, fault.Line, fault.Name, fault.Message);
        }
    }

    void Read(SourceLine line)
    {
        var words = line.Words;
        switch (words[0])
        {
            case "ae":
                ReadHead(line);
                break;
            case "last":
                last = line.Whole(words.ElementAtOrDefault(1) ?? "");
                break;
            case "@":
                // Moves the layers that follow, up to the next "@"; those already read keep their
                // origin.
                origin = Origins.Read(work, line);
                break;
            case "fit" or "show" or "screen":
                // For the check of texts and for the preview.
                break;
            case "marker":
                ReadMarker(line);
                break;
            default:
                // The first word decides, so a layer named "marker" must have its place in front:
                // "3 marker sprite Star".
                if (!styles.TryAdd(line)) AddLayer(new(line));
                break;
        }
    }

    void ReadHead(SourceLine line)
    {
        var words = line.Words;
        if (words.Length < 2 || words[1] != Path.GetFileNameWithoutExtension(path))
            throw line.Wrong("name", "the layout is not called like its file");
        if (words.Length > 2 && words[2] != "atlas")
            throw line.Wrong("layout", "the first line is written as ae NAME atlas ATLAS");
        // "ae NAME" alone is allowed and leaves the list empty, so no sprite can be found.
        foreach (var name in words.Skip(3))
            atlases.Add(findAtlas(name) ?? throw line.Wrong("atlas", $"there is no atlas {name}"));
    }

    void ReadMarker(SourceLine line)
    {
        if (line.Words.Length != 4) throw line.Wrong("marker", "a marker is written as marker NAME 0 14");
        var name = line.Words[1];
        var first = line.Whole(line.Words[2], 0);
        if (!Ids.CodeFile.IsName(name) || markers.Exists(m => m.Name == name))
            throw line.Wrong("name", $"{name} is no name or stands twice");
        // The first frame is handed on as the lower limit for the end.
        markers.Add(new(name, first, line.Whole(line.Words[3], first)));
    }

    void AddLayer(LayerLine layer)
    {
        // Without a place, a layer goes one above the highest so far: after 0, 7 and 3 comes 8.
        var index = layer.Index >= 0 ? layer.Index : layers.Count == 0 ? 0 : layers.Keys[^1] + 1;
        if (layers.Values.Any(other => other.Source.Name == layer.Name))
            throw layer.Line.Wrong("name", $"the name {layer.Name} stands twice");
        if (!layers.TryAdd(index, (layer, origin)))
            throw layer.Line.Wrong("layer", $"the place {index} is taken by {layers[index].Source.Name}");
    }

    AnimationFile Build()
    {
        // The longer one counts: "last 40" with a marker that ends at 50 gives 50, and with
        // neither it is 0.
        var last = Math.Max(this.last, markers.Count == 0 ? 0 : markers.Max(marker => marker.EndFrame));
        var file = new AnimationFile { LastFrame = last, Markers = [.. markers] };
        file.Layers = new AnimationLayer[layers.Count == 0 ? 0 : layers.Keys[^1] + 1];
        // The gaps between fixed places.
        for (var i = 0; i < file.Layers.Length; i++)
            file.Layers[i] = new() { Name = "_" + i, InFrame = -1, OutFrame = -1 };
        var builder = new LayerBuilder(styles, atlases, markers, last);
        // A layer with a fault leaves its filler in the array, so the places of the others do not
        // shift.
        foreach (var (index, (source, origin)) in layers)
            Report(() => file.Layers[index] = builder.Build(source, origin));
        return file;
    }
}
