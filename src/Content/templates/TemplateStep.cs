using Content.Pictures;
using Formats;

namespace Content.Templates;

/// <summary>
/// Makes the object templates: effects with particles, board cells, grounds. Each brings the sprites that it shows.
/// </summary>
public sealed class TemplateStep : AssetStep
{
    const string Folder = "content/object";

    public override IEnumerable<string> Code =>
        ["Formats/bundle", "Formats/atlas", "Formats/binary", "Content/pictures"];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        workspace.Files(Folder, "*.txt").Select(path => new Job(path, work => Build(work, path)));

    static void Build(Work work, string path)
    {
        var palette = Palette.Read(work);
        var plan = AtlasPlan.Read(work);
        foreach (var template in TemplateSource.Read(work, path, palette))
        {
            var sheet = template.Sheet.Split('+').SelectMany(name => plan.Sheet(work, name, palette)
                ?? throw template.Line.Wrong("atlas", $"there is no sheet {name}")).ToList();
            var wanted = template.Parts.Select(part => part.Sprite).Where(sprite => sprite.Length > 0).ToHashSet();
            if (wanted.FirstOrDefault(sprite => !sheet.Exists(drawing => drawing.Name == sprite)) is { } missing)
            {
                work.Error(path, template.Line.Place, "sprite",
                    $"{template.Sheet} has no sprite {missing}, which {template.Path} shows");
                continue;
            }
            var pictures = Painter.Of(work).Draw(sheet.Where(drawing => wanted.Contains(drawing.Name)));
            Save(work, "Prefab", template.Path, ".template", Assemble(template, pictures).Write());
        }
    }

    /// <summary>Gives each whole part its picture, and packs those of all other parts together.</summary>
    static TemplateFile Assemble(TemplateSource.Template template, Picture[] pictures)
    {
        foreach (var part in template.Parts.Where(part => part.Whole))
            part.Picture = AtlasPacker.Whole(pictures.Single(picture => picture.Name == part.Sprite)).Write();
        var packed = Array.FindAll(pictures,
            picture => template.Parts.Exists(part => !part.Whole && part.Sprite == picture.Name));
        return new()
        {
            Atlas = packed.Length > 0 ? AtlasPacker.Pack(packed).Write() : [],
            Parts = [.. template.Parts],
            SharedSeed = template.SharedSeed,
            ScaleX = template.Scale.X,
            ScaleY = template.Scale.Y,
        };
    }
}
