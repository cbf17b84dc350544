using System.Numerics;
using Content.Pictures;
using Formats;

namespace Content.Layouts;

/// <summary>Turns a layout source into an animation file.</summary>
public sealed class LayoutCompiler
{
    readonly Work work_;
    readonly string path_;
    readonly Func<string, SpriteTable?> findAtlas_;
    readonly Styles styles_;
    readonly List<AnimationMarker> markers_ = [];
    readonly SortedList<int, (LayerLine Source, Vector3 Origin)> layers_ = [];
    readonly List<SpriteTable> atlases_ = [];
    Vector3 origin_;
    int last_ = -1;

    LayoutCompiler(Work work, string path, Palette palette, Func<string, SpriteTable?> findAtlas)
    {
        work_ = work;
        path_ = path;
        findAtlas_ = findAtlas;
        styles_ = Styles.Read(work, palette);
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
        atlases = compiler.atlases_;
        foreach (var (number, text) in work.Lines(path))
        {
            var line = new SourceLine(path, number, text);
            if (line.Words.Length > 0) compiler.Report(() => compiler.Read(line));
        }
        return compiler.Build();
    }

    void Report(Action action)
    {
        try { action(); }
        catch (SourceError fault) { work_.Error(fault.Path, fault.Line, fault.Name, fault.Message); }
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
                last_ = line.Whole(words.ElementAtOrDefault(1) ?? "");
                break;
            case "@":
                origin_ = Origins.Read(work_, line);
                break;
            case "fit" or "show" or "screen":
                // For the check of texts and for the preview.
                break;
            case "marker":
                ReadMarker(line);
                break;
            default:
                if (!styles_.TryAdd(line)) AddLayer(new(line));
                break;
        }
    }

    void ReadHead(SourceLine line)
    {
        var words = line.Words;
        if (words.Length < 2 || words[1] != Path.GetFileNameWithoutExtension(path_))
            throw line.Wrong("name", "the layout is not called like its file");
        if (words.Length > 2 && words[2] != "atlas")
            throw line.Wrong("layout", "the first line is written as ae NAME atlas ATLAS");
        foreach (var name in words.Skip(3))
            atlases_.Add(findAtlas_(name) ?? throw line.Wrong("atlas", $"there is no atlas {name}"));
    }

    void ReadMarker(SourceLine line)
    {
        if (line.Words.Length != 4) throw line.Wrong("marker", "a marker is written as marker NAME 0 14");
        var name = line.Words[1];
        var first = line.Whole(line.Words[2], 0);
        if (!Ids.CodeFile.IsName(name) || markers_.Exists(m => m.Name == name))
            throw line.Wrong("name", $"{name} is no name or stands twice");
        markers_.Add(new(name, first, line.Whole(line.Words[3], first)));
    }

    void AddLayer(LayerLine layer)
    {
        var index = layer.Index >= 0 ? layer.Index : layers_.Count == 0 ? 0 : layers_.Keys[^1] + 1;
        if (layers_.Values.Any(other => other.Source.Name == layer.Name))
            throw layer.Line.Wrong("name", $"the name {layer.Name} stands twice");
        if (!layers_.TryAdd(index, (layer, origin_)))
            throw layer.Line.Wrong("layer", $"the place {index} is taken by {layers_[index].Source.Name}");
    }

    AnimationFile Build()
    {
        var last = Math.Max(last_, markers_.Count == 0 ? 0 : markers_.Max(marker => marker.EndFrame));
        var file = new AnimationFile { LastFrame = last, Markers = [.. markers_] };
        file.Layers = new AnimationLayer[layers_.Count == 0 ? 0 : layers_.Keys[^1] + 1];
        // The gaps between fixed places.
        for (var i = 0; i < file.Layers.Length; i++)
            file.Layers[i] = new() { Name = "_" + i, InFrame = -1, OutFrame = -1 };
        var builder = new LayerBuilder(styles_, atlases_, markers_, last);
        foreach (var (index, (source, origin)) in layers_)
            Report(() => file.Layers[index] = builder.Build(source, origin));
        return file;
    }
}
