using System.Globalization;
using Content.Figures;
using Content.Layouts;
using Content.Pictures;
using SkiaSharp;

namespace Content.Preview;

/// <summary>Draws layouts from their sources into a PNG file: one frame, or a strip with moments of In, Loop and Out.</summary>
public sealed class Previewer
{
    const int Width = 1920, Height = 1080;
    static readonly (string Marker, float At)[] Moments = [("In", .25f), ("In", .6f), ("Loop", 0), ("Loop", .5f), ("Out", .3f), ("Out", .7f)];

    readonly Work work_;
    readonly Palette palette_;
    readonly AtlasPlan plan_;
    readonly Samples samples_;
    readonly Painter painter_;
    readonly Dictionary<string, List<Drawing>> atlases_ = [];
    readonly Dictionary<string, List<Drawing>> atlasCrops_;

    public Previewer(Workspace workspace)
    {
        work_ = new(workspace);
        palette_ = Palette.Read(work_);
        plan_ = AtlasPlan.Read(work_);
        samples_ = Samples.Read(work_);
        painter_ = Painter.Of(work_);
        atlasCrops_ = Character.ReadAll(work_).SelectMany(character => CropStep.Drawings(work_, character))
            .GroupBy(crop => crop.Name[..crop.Name.LastIndexOf('/')], crop => crop.Drawing).ToDictionary(group => group.Key, group => group.ToList());
    }

    /// <summary>Runs "preview NAME [MARKER [FRAME]] [LAYER=WHAT ...] [strip] [boxes] [out=FILE]" and returns the faults met.</summary>
    public IReadOnlyList<SourceError> Run(IReadOnlyList<string> words, out string file)
    {
        var parts = samples_.Screen(words[0]).Select(name => Open(name)).ToList();
        var (strip, boxes) = (false, false);
        file = work_.Workspace.Full($"artifacts/preview/{words[0]}.png");
        for (var i = 1; i < words.Count; i++)
        {
            var at = words[i].IndexOf('=');
            if (words[i] == "strip") strip = true;
            else if (words[i] == "boxes") boxes = true;
            else if (words[i].StartsWith("out=", StringComparison.Ordinal)) file = Path.GetFullPath(words[i][4..]);
            else if (at > 0) parts.ForEach(part => Fill(part, words[i][..at], words[i][(at + 1)..]));
            else
            {
                var frame = i + 1 < words.Count && int.TryParse(words[i + 1], CultureInfo.InvariantCulture, out var number) ? number : -1;
                parts.ForEach(part => GoTo(part, words[i], Math.Max(0, frame)));
                if (frame >= 0) i++;
            }
        }
        var picture = strip ? Strip(parts) : Draw(parts, boxes);
        Directory.CreateDirectory(Path.GetDirectoryName(file));
        using (var stream = File.Create(file)) picture.Encode(SKEncodedImageFormat.Png, 90).SaveTo(stream);
        return work_.Errors;
    }

    Part Open(string name, int depth = 0)
    {
        if (name.StartsWith("figure:", StringComparison.Ordinal)) return Figure(name[7..]);
        var path = work_.Workspace.Files("content/layout", name + ".txt").FirstOrDefault() ?? throw new ArgumentException($"there is no layout {name}");
        var part = new Part { Name = name, File = LayoutCompiler.Compile(work_, path, palette_, atlas => Find(atlas) is { } found ? new(atlas, found.Select(d => (d.Name, d.Width, d.Height))) : null, out var atlases) };
        part.Atlases = atlases;
        GoTo(part, "Loop", 0);
        foreach (var (layer, what) in samples_.Of(name)) Fill(part, layer, what, depth);
        return part;
    }

    /// <summary>"1001@-250,-385,0.48": the home figure of that character, where it stands and the scale that the game gives it.</summary>
    Part Figure(string word)
    {
        var parts = word.Split('@', ',');
        var numbers = parts.Skip(1).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).Concat([0f, 0f, .5f]).ToArray();
        var motion = Motion.Read(work_);
        var use = motion.Uses.Find(u => u.Name == "Home");
        var character = Character.ReadAll(work_).Find(c => c["id"] == parts[0]) ?? throw new ArgumentException($"there is no character {parts[0]}");
        var figure = new FigureMaker(new(work_, character, palette_), motion, use, painter_).Make(parts[0]);
        return new() { Name = word, File = new(), Other = canvas => new FigurePainter(canvas, figure).Draw(new(960 + numbers[0], 540 - numbers[1]), numbers[2] * use.Scale, "IDLE", 0) };
    }

    /// <summary>The drawings of an atlas, of a sheet or, by its folder, of all pictures cut from characters; null when there are none.</summary>
    List<Drawing> Find(string atlas) => atlases_.TryGetValue(atlas, out var found) ? found
        : atlases_[atlas] = plan_.Drawings(work_, atlas, palette_) ?? plan_.Sheet(work_, atlas, palette_) ?? Crops(atlas);

    List<Drawing> Crops(string folder) => atlasCrops_.TryGetValue(folder, out var crops) ? crops : null;

    static void GoTo(Part part, string marker, int frame)
    {
        if (part.File.Markers.FirstOrDefault(m => m.Name == marker) is { } found) part.Frame = Math.Min(found.EndFrame, found.StartFrame + frame);
    }

    /// <summary>"-" hides, "!" presses, "@LAYOUT" puts a layout inside, "%ATLAS/SPRITE" another sprite; anything else is text.</summary>
    void Fill(Part part, string layer, string what, int depth = 0)
    {
        if (!part.File.Layers.Any(l => l.Name == layer)) return;
        var fill = part.Fills[layer] = new();
        if (what == "!on") fill.Pressed = true;
        else if (what == "-") fill.Hidden = true;
        else if (what.StartsWith('@') && depth < 4)
        {
            var words = what[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            fill.Inner = Open(words[0], depth + 1);
            foreach (var pair in words.Skip(1).Select(word => word.Split('=', 2)).Where(pair => pair.Length == 2)) Fill(fill.Inner, pair[0], pair[1], depth + 1);
        }
        else if (what.StartsWith('%') && what.Contains('/')) (fill.SpriteAtlas, fill.Sprite) = (what[1..what.LastIndexOf('/')], what[(what.LastIndexOf('/') + 1)..]);
        else fill.Text = what.Replace("\\n", "\n");
    }

    SKImage Draw(List<Part> parts, bool boxes = false)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(new SKColor(0x7d, 0x70, 0x86));
        var stage = new Stage(surface.Canvas, painter_, (atlas, sprite) => Find(atlas)?.Find(d => d.Name == sprite));
        parts.ForEach(stage.Draw);
        if (boxes) parts.ForEach(part => new BoxPainter(surface.Canvas, painter_.Faces).Draw(part));
        return surface.Snapshot();
    }

    SKImage Strip(List<Part> parts)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height * Moments.Length / 4, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var i = 0; i < Moments.Length; i++)
        {
            foreach (var part in parts)
                if (part.File.Markers.FirstOrDefault(m => m.Name == Moments[i].Marker) is { } marker)
                    part.Frame = marker.StartFrame + (int)((marker.EndFrame - marker.StartFrame) * Moments[i].At);
            using var image = Draw(parts);
            var place = SKRect.Create(i % 2 * Width / 2, i / 2 * Height / 2, Width / 2, Height / 2);
            surface.Canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return surface.Snapshot();
    }
}
