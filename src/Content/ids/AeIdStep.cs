using Formats;

namespace Content.Ids;

/// <summary>
/// Writes one class for each animation: its markers, then its layers, by which the game addresses them.
/// </summary>
public sealed class AeIdStep : Step
{
    const string Animations = "items/Ae";

    public override IEnumerable<Type> After => [typeof(AssetStep)];

    public override IEnumerable<string> Code => ["Formats/animation"];

    public override IEnumerable<Job> Jobs(Workspace workspace) => [new Job("all", Run)];

    static void Run(Work work)
    {
        var code = new CodeFile("content/layout", "AeId");
        foreach (var path in work.Files(Animations))
        {
            var animation = AnimationFile.Read(work.Read(path));
            code.Class(Path.GetFileNameWithoutExtension(path),
                Numbered(animation.Markers.Select(marker => marker.Name)),
                Numbered(animation.Layers.Select(layer => layer.Name)));
        }
        work.Write("code/AeId.cs", code.ToString());
    }

    /// <summary>Fillers between fixed places ("_5") have no constant.</summary>
    static IEnumerable<(string, int)> Numbered(IEnumerable<string> names) =>
        names.Select((name, index) => (name, index)).Where(entry => entry.name != "_" + entry.index);
}
