using System.Text.RegularExpressions;

namespace Content.Tables;

/// <summary>Refuses skills whose texts tell a number that comes out as 0, or that belongs to another effect.</summary>
public sealed partial class SkillTextStep : Step
{
    public override IEnumerable<string> Code => ["Content/ids"];

    public override bool OnlyInCheck => true;

    public override IEnumerable<Job> Jobs(Workspace workspace) => [new Job("numbers", Check)];

    [GeneratedRegex(@"\{(\d)\}")]
    private static partial Regex Place();

    static void Check(Work work)
    {
        var tables = new TableSet(work).Tables;
        var buffs = tables["Buff"];
        var generic = tables["GenericSkill"];
        var unique = tables["UniqueSkill"];
        CheckTexts(generic, "generic_id", GenericNumbers);
        CheckTexts(unique, "unique_id", UniqueNumbers);

        void CheckTexts(Table skills, string owner, Func<Row, Func<string, double>, double[]> numbers)
        {
            var levels = tables[skills.Name + "Param"];
            foreach (var level in levels.Rows)
            {
                var skill = skills.Rows.Find(row => skills.Id(row) == levels.Number(level, owner));
                if (skill == null) continue;
                var told = numbers(skill, column => levels.Number(level, column));
                foreach (Match place in Place().Matches(skills.Text(skill, "text")))
                    if (told.ElementAtOrDefault(int.Parse(place.Groups[1].Value)) == 0)
                        work.Error(skills.Path, skill.Line, "rule",
                            $"text: at level {levels.Text(level, "lv")} {place.Value} is 0 or another effect's number");
            }
        }

        // The game reads {2} to {5} from the first effect's buff alone, so {4} is right only for two equal buffs.
        double[] GenericNumbers(Row skill, Func<string, double> level)
        {
            var (first, second) = (Buff(generic, skill, 1, "opt1"), Buff(generic, skill, 1, "opt2"));
            var both = first == Buff(generic, skill, 2, "opt1") ? first : 0;
            return
            [
                0, 0, Math.Floor(level("mag1") * first), Math.Floor(level("mag1") * second),
                Math.Floor(level("mag2") * both), Math.Floor(level("mag2") * second), level("opt1"), level("opt2"),
            ];
        }

        double[] UniqueNumbers(Row skill, Func<string, double> level)
        {
            double[] factors = [level("mag1"), level("mag2"), level("mag3")];
            return [.. factors, .. factors, Strength(1), Strength(2), Strength(3)];

            double Strength(int effect) => Buff(unique, skill, effect, "opt1");
        }

        // A value of the buff that the effect gives; 0 when it gives none.
        double Buff(Table skills, Row skill, int effect, string column) =>
            skills.Text(skill, $"opt{effect}") == "BUFF"
                && buffs.Rows.Find(row => buffs.Id(row) == skills.Number(skill, $"param{effect}")) is { } buff
                ? buffs.Number(buff, column)
                : 0;
    }
}
