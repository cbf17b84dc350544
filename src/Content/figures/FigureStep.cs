using Content.Pictures;
using Formats;

namespace Content.Figures;

/// <summary>Makes the figures of each character, for home and for the board.</summary>
public sealed class FigureStep : AssetStep
{
    public override IEnumerable<string> Code => ["Formats/bundle", "Formats/atlas", "Formats/binary", "Content/pictures"];

    public override IEnumerable<Job> Jobs(Workspace workspace)
    {
        var work = new Work(workspace);
        var motion = Motion.Read(work);
        return from character in Character.ReadAll(work) from use in motion.Uses select new Job($"{use.Name} {character["id"]}", w => Build(w, character["id"], use.Name));
    }

    static void Build(Work work, string id, string use)
    {
        work.Read(work.Workspace.Config);
        var character = Character.ReadAll(work).Find(c => c["id"] == id);
        var motion = Motion.Read(work);
        var maker = new FigureMaker(new(work, character, Palette.Read(work)), motion, motion.Uses.Find(u => u.Name == use), Painter.Of(work));
        var name = $"Chara_{id}_01";
        Save(work, "Prefab", $"{Config.Current.FigureFolder}/{use}/{name}", ".figure", maker.Make(name).Write());
    }
}
