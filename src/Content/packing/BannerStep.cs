using Content.Pictures;

namespace Content.Packing;

/// <summary>
/// Puts the banners onto the resource server as PNG files too, each in a folder that changes with its picture.
/// </summary>
public sealed class BannerStep : Step
{
    const string Atlas = "Banner";

    public override IEnumerable<string> Code => ["Content/pictures"];

    public override IEnumerable<Job> Jobs(Workspace workspace) => [new Job("all", Run)];

    static void Run(Work work)
    {
        var drawings = AtlasPlan.Read(work).Drawings(work, Atlas, Palette.Read(work)) ?? [];
        foreach (var picture in Painter.Of(work).Draw(drawings))
        {
            var file = picture.ToPng();
            work.Write($"server/Banner/{Workspace.Hash(file)[..8]}/{picture.Name}.png", file);
        }
    }
}
