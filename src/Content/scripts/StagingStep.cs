using Content.Figures;
using Content.Layouts;
using Content.Texts;
using Formats;

namespace Content.Scripts;

/// <summary>
/// Checks that a script can be shown: lines and captions fit their boxes, and the layers, skins and movements
/// that it names exist.
/// </summary>
public sealed class StagingStep : Step
{
    /// <summary>Two rows of the talk window, and what a choice's button leaves free between its ornaments.</summary>
    const string TalkBox = "1380x90", CaptionBox = "580x40";

    /// <summary>Every character has this skin and no other.</summary>
    const string OnlySkin = "1";

    public override IEnumerable<Type> After => [typeof(LayoutStep), typeof(ScriptStep)];

    public override IEnumerable<string> Code =>
        [
            "Content/texts", "Content/figures/Motion.cs", "Content/pictures/Typefaces.cs", "Formats/animation",
            "Formats/binary",
        ];

    public override bool OnlyInCheck => true;

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        ScriptStep.Sources(workspace).Select(path => new Job(path, work => Check(work, path)));

    static void Check(Work work, string path)
    {
        using var ruler = new Ruler(work);
        foreach (var (number, text) in work.Lines(path))
        {
            if (Fault(work, ruler, new SourceLine(path, number, text), text.Trim()) is { } why)
                work.Error(path, number, "staging", why);
        }
    }

    static string? Fault(Work work, Ruler ruler, SourceLine line, string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
        {
            [['#', ..], ..] => null,
            ["TalkText" or "TutorialText", _, ..] =>
                Misfit(new Room(work, line, "Event", "CharaTalk", TalkBox), ruler, text[text.IndexOf(' ')..]),
            [_, .., ">", _] =>
                Misfit(new Room(work, line, "EventChoice", "WhiteText_4", CaptionBox), ruler,
                    text[..text.LastIndexOf('>')]),
            ["AeAreaTap" or "AeAreaEdge", var layout, _, var layer] when !HasLayer(work, layout, layer) =>
                $"{layout} has no layer {layer}",
            [var command, var chara, var skin, ..]
                when command.StartsWith("SpineChara", StringComparison.Ordinal) && chara != "-1" && skin != OnlySkin =>
                $"{chara} has no skin {skin}",
            ["SpineCharaAnimation", _, _, var movement] when !HasMovement(work, movement) =>
                $"figures have no movement {movement}",
            _ => null,
        };

    /// <summary>Everybody has it: a story may be played with another friend tomorrow.</summary>
    static bool HasMovement(Work work, string name) =>
        Motion.Read(work).Of([]).Exists(anim => anim.Name == name);

    static string? Misfit(Room room, Ruler ruler, string written)
    {
        var text = written.Trim().Replace("\\n", "\n");
        if (text.Any(ruler.Lacks)) return $"the game's fonts have no {string.Concat(text.Where(ruler.Lacks))}";
        return room.Misfit(ruler, text) is { } why ? $"the text {why}" : null;
    }

    static bool HasLayer(Work work, string layout, string name)
    {
        var path = $"items/Ae/{layout}.bytes";
        return work.Exists(path)
            && Array.Exists(AnimationFile.Read(work.Read(path)).Layers, layer => layer.Name == name);
    }
}
