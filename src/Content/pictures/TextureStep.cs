namespace Content.Pictures;

/// <summary>
/// Draws the single pictures that come with the game: content/texture/NAME.svg fills the folder NAME.
/// </summary>
public sealed class TextureStep : AssetStep
{
    const string Folder = "content/texture";

    public override IEnumerable<string> Code => [];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        workspace.Files(Folder, "*.svg").Select(path => new Job(path, work => Build(work, path)));

    static void Build(Work work, string path)
    {
        var folder = Path.GetFileNameWithoutExtension(path);
        foreach (var picture in Painter.Of(work).Draw(SvgSheet.Read(work, path, Palette.Read(work))))
        {
            var png = picture.ToPng();
            // Only the folder Texture has numbers; the others are found by name.
            if (folder == "Texture") Save(work, folder, picture.Name, ".png", png);
            else work.Write($"game/{folder}/{picture.Name}.png", png);
        }
    }
}
