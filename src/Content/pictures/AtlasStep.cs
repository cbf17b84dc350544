namespace Content.Pictures;

/// <summary>Draws the sprites of each atlas and packs them.</summary>
public sealed class AtlasStep : AssetStep
{
    public override IEnumerable<string> Code =>
        ["Formats/atlas", "Formats/binary", "Content/figures/Body.cs", "Content/figures/Character.cs"];

    public override IEnumerable<Job> Jobs(Workspace workspace)
    {
        // Lists and layouts are read outside the jobs, so that a change of one atlas doesn't draw all others again.
        var outside = new Work(workspace);
        var plan = AtlasPlan.Read(outside);
        var layouts = workspace.Files(Layouts.LayoutStep.Folder, "*.txt");
        var named = Kit.Named(outside, layouts);
        var buttons = Kit.Buttons(outside, layouts);
        return plan.Entries.Select(entry => new Job(
            entry.Name,
            work => Build(work, plan, entry, named[entry.Name], buttons[entry.Name]),
            $"{plan.Describe(entry)} {Words(named[entry.Name])} / {Words(buttons[entry.Name])}"));
    }

    static string Words(IEnumerable<string> names) => string.Join(' ', names.Order(StringComparer.Ordinal));

    static void Build(
        Work work, AtlasPlan plan, AtlasPlan.Entry entry, IEnumerable<string> named, IEnumerable<string> buttons)
    {
        var atlas = entry.Name;
        var drawings = Kit.Press(plan.Drawings(work, atlas, Palette.Read(work), named)!, buttons);
        var pictures = Painter.Of(work).Draw(drawings);
        if (!entry.Each) Save(work, "Atlas", atlas, ".bytes", AtlasPacker.Pack(pictures).Write());
        else
            foreach (var picture in pictures)
            {
                var file = entry.Whole ? AtlasPacker.Whole(picture) : AtlasPacker.Pack([picture]);
                Save(work, "Atlas", $"{atlas}/{picture.Name}", ".bytes", file.Write());
            }
    }
}
