using Content.Pictures;
using SkiaSharp;

namespace Content.Figures;

/// <summary>
/// Cuts icons and status pictures out of each character: one-picture atlases whose only sprite is called like the file.
/// </summary>
public sealed class CropStep : AssetStep
{
    const string Source = "content/chara/crops.txt";

    sealed record Crop(
        string Name,
        float X,
        float Y,
        float Width,
        float Height,
        float PictureWidth,
        float PictureHeight,
        float Corner);

    public override IEnumerable<string> Code => ["Formats/atlas", "Formats/binary", "Content/pictures"];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        Character.ReadAll(new Work(workspace))
            .Select(character => character["id"])
            .Select(id => new Job(id, work => Build(work, id)));

    static void Build(Work work, string id)
    {
        foreach (var (name, drawing, corner) in Drawings(work, Character.ReadAll(work).First(c => c["id"] == id)))
        {
            var picture = Painter.Of(work).Draw(drawing);
            if (corner > 0) picture = Round(picture, corner);
            Save(work, "Atlas", name, ".bytes", AtlasPacker.Pack([picture]).Write());
        }
    }

    /// <summary>All pictures of a character by the names of their atlases.</summary>
    public static IEnumerable<(string Name, Drawing Drawing, float Corner)> Drawings(Work work, Character character)
    {
        var body = new Body(work, character, Palette.Read(work));
        foreach (var crop in Read(work))
        {
            var name = string.Format(crop.Name, character["id"]);
            var place = (crop.X, crop.Y + Body.Top, crop.Width, crop.Height);
            yield return (name,
                body.Document(name[(name.LastIndexOf('/') + 1)..], body.Whole("calm"), crop.PictureWidth / crop.Width,
                    place), crop.Corner);
        }
    }

    static List<Crop> Read(Work work)
    {
        var crops = new List<Crop>();
        foreach (var line in work.SourceLines(Source))
        {
            if (line.Words.Length != 7)
                throw line.Wrong("picture", "a crop has a name, four numbers, a size and a corner radius");
            var place = line.Words[1..5].Select(line.Number).ToArray();
            var (width, height) = line.Pair(line.Words[5], "x");
            crops.Add(new(
                line.Words[0], place[0], place[1], place[2], place[3], width, height, line.Number(line.Words[6])));
        }
        return crops;
    }

    static Picture Round(Picture picture, float corner) =>
        Painter.Render(picture.Name, picture.BoxWidth, picture.BoxHeight, canvas =>
        {
            using var image = SKImage.FromPixelCopy(
                new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul),
                picture.Pixels);
            canvas.ClipRoundRect(
                new SKRoundRect(new SKRect(0, 0, picture.BoxWidth, picture.BoxHeight), corner),
                SKClipOperation.Intersect,
                antialias: true);
            canvas.DrawImage(image, picture.Left, picture.Top, new SKSamplingOptions(SKFilterMode.Linear), null);
        });
}
