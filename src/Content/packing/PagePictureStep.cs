using Content.Figures;
using Content.Pictures;

namespace Content.Packing;

/// <summary>
/// Puts the icons that the pages of odds show onto the server as PNG files, named like their constants in
/// <c>Id.Atlas</c>.
/// </summary>
public sealed class PagePictureStep : Step
{
    const string Faces = "CharacterIconTex";

    static readonly string[] Goods =
        ["SakeTex", "MaterialTex", "ItemTex", "ArmsIconTex", "CurrencyIconTex", "SystemIconTex"];

    public override IEnumerable<string> Code => ["Content/pictures", "Content/figures"];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
    [
        .. Goods.Select(folder => new Job(folder, work => Write(work, folder, Icons(work, folder)))),
        new Job(Faces, work => Write(work, Faces, Crops(work))),
    ];

    static List<Drawing> Icons(Work work, string folder) =>
        AtlasPlan.Read(work).Drawings(work, folder, Palette.Read(work)) ?? [];

    static List<Drawing> Crops(Work work) =>
    [
        .. Character.ReadAll(work)
            .SelectMany(character => CropStep.Drawings(work, character))
            .Where(crop => crop.Name.StartsWith(Faces, StringComparison.Ordinal))
            .Select(crop => crop.Drawing),
    ];

    static void Write(Work work, string folder, List<Drawing> drawings)
    {
        foreach (var picture in Painter.Of(work).Draw(drawings))
            work.Write($"server/Picture/{folder}_{picture.Name}.png", picture.ToPng());
    }
}
