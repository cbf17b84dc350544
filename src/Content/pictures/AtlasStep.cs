namespace Content.Pictures;

/// <summary>Draws the sprites of each atlas and packs them.</summary>
public sealed class AtlasStep : AssetStep
{
    public override IEnumerable<string> Code => ["Formats/atlas", "Formats/binary", "Content/figures/Body.cs", "Content/figures/Character.cs"];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        AtlasPlan.Read(new Work(workspace)).Entries.Select(entry => new Job(entry.Name, work => Build(work, entry.Name, entry.Each)));

    static void Build(Work work, string atlas, bool each)
    {
        var pictures = Painter.Of(work).Draw(AtlasPlan.Read(work).Drawings(work, atlas, Palette.Read(work)));
        if (!each) Save(work, "Atlas", atlas, ".bytes", AtlasPacker.Pack(pictures).Write());
        else
            foreach (var picture in pictures) Save(work, "Atlas", $"{atlas}/{picture.Name}", ".bytes", AtlasPacker.Pack([picture]).Write());
    }
}
