/*
 * Makes one job for each layout text, which reads palette and atlases, compiles the layout and
 * saves the bytes under the layout's name.
 */
using Content.Pictures;

namespace Content.Layouts;

/// <summary>Compiles each layout into an animation.</summary>
public sealed class LayoutStep : AssetStep
{
    public const string Folder = "content/layout";

    public override IEnumerable<string> Code =>
    [
        "Formats/animation", "Formats/binary", "Content/pictures", "Content/figures/Body.cs",
        "Content/figures/Character.cs",
    ];

    /// <summary>
    /// The file of shared styles lies in the same folder but is no layout, so it gets no job.
    /// </summary>
    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        workspace.Files(Folder, "*.txt")
            .Where(path => path != Styles.Source)
            .Select(path => new Job(path, work => Build(work, path)));

    static void Build(Work work, string path)
    {
        var palette = Palette.Read(work);
        var atlases = AtlasPlan.Read(work).Table(work, palette, Kit.Named(work, [path]));
        var file = LayoutCompiler.Compile(work, path, palette, atlases);
        Save(work, "Ae", Path.GetFileNameWithoutExtension(path), ".bytes", file.Write());
    }
}
