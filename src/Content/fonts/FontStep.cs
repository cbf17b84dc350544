namespace Content.Fonts;

/// <summary>
/// Puts the fonts into the game, with their licences: the heavy weight under the font's own name, others with their
/// weight behind it.
/// </summary>
public sealed class FontStep : Step
{
    public override IEnumerable<string> Code => [];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        workspace.Files("content/font")
            .Select(file =>
                new Job(file, work => work.Write("game/Font/" + NameOf(Path.GetFileName(file)), work.Read(file))));

    /// <summary>"Name_900Black.ttf" becomes "Name.ttf", "Name_700Bold.ttf" becomes "NameBold.ttf".</summary>
    static string NameOf(string file) => file.Replace("_900Black", "").Replace("_700", "");
}
