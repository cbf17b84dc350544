namespace Content.Ids;

/// <summary>Writes one class for each layout: its markers, then its layers, by which the game addresses them.</summary>
public sealed class AeIdStep : Step
{
    const string Folder = "content/layout", Styles = "content/layout/styles.txt";

    public override IEnumerable<string> Code => [];

    public override IEnumerable<Job> Jobs(Workspace workspace) => [new Job("all", Run)];

    static void Run(Work work)
    {
        var file = new CodeFile(Folder, "AeId");
        var layouts = work.Files(Folder, "*.txt").Where(path => path != Styles).OrderBy(Path.GetFileName, StringComparer.Ordinal).ToArray();
        for (var i = 0; i < layouts.Length; i++)
        {
            var name = Path.GetFileNameWithoutExtension(layouts[i]);
            if (i > 0 && name == Path.GetFileNameWithoutExtension(layouts[i - 1]))
                throw new SourceError(layouts[i], 1, "name", $"{layouts[i - 1]} is a layout of the same name");
            var names = LayoutNames.Read(work, layouts[i]);
            file.Class(name, names.Markers, names.Layers);
        }
        work.Write("code/AeId.cs", file.ToString());
    }
}
