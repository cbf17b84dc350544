namespace Content.Pictures;

/// <summary>Draws the sprites of each atlas and packs them.</summary>
public sealed class AtlasStep : AssetStep
{
    public override IEnumerable<string> Code =>
        ["Formats/atlas", "Formats/binary", "Content/figures/Body.cs", "Content/figures/Character.cs"];

    public override IEnumerable<Job> Jobs(Workspace workspace)
    {
        // The lists are read outside the jobs, so that a change of one atlas doesn't draw all others again.
        var plan = AtlasPlan.Read(new Work(workspace));
        return plan.Entries.Select(entry =>
            new Job(entry.Name, work => Build(work, plan, entry.Name, entry.Each), plan.Describe(entry)));
    }

    static void Build(Work work, AtlasPlan plan, string atlas, bool each)
    {
        var pictures = Painter.Of(work).Draw(plan.Drawings(work, atlas, Palette.Read(work))!);
        if (!each) Save(work, "Atlas", atlas, ".bytes", AtlasPacker.Pack(pictures).Write());
        else
            foreach (var picture in pictures)
                Save(work, "Atlas", $"{atlas}/{picture.Name}", ".bytes", AtlasPacker.Pack([picture]).Write());
    }
}
