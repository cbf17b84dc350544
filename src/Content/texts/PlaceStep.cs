using Content.Layouts;
using Content.Tables;

namespace Content.Texts;

/// <summary>
/// Measures texts where the screens show them; the "fit" lines of a layout say which text goes where.
/// </summary>
public sealed class PlaceStep : Step
{
    public override IEnumerable<Type> After => [typeof(LayoutStep)];

    public override IEnumerable<string> Code =>
        ["Content/ids", "Content/pictures/Typefaces.cs", "Content/tables", "Formats/animation", "Formats/binary"];

    public override bool OnlyInCheck => true;

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        [new Job("places", CheckPlaces), new Job("letters", CheckLetters)];

    static void CheckPlaces(Work work)
    {
        using var ruler = new Ruler(work);
        var wording = new Wording(new TableSet(work), ruler);
        foreach (var path in work.Files(LayoutStep.Folder, "*.txt"))
            foreach (var line in work.SourceLines(path).Where(line => line.Words[0] == "fit"))
                CheckPlace(work, ruler, wording, Path.GetFileNameWithoutExtension(path), line);
    }

    static void CheckPlace(Work work, Ruler ruler, Wording wording, string layout, SourceLine line)
    {
        if (line.Words.Length < 4)
            throw line.Wrong("place", "a place is written as fit TEXT BOX and the texts that it shows");
        var room = new Room(work, line, layout, line.Words[1], line.Words[2]);
        foreach (var phrase in line.Words.Skip(3).SelectMany(word => wording.Find(line, word)))
        {
            if (room.Misfit(ruler, phrase.Text) is not { } why) continue;
            work.Error(phrase.Table.Path, phrase.Row.Line, "place",
                $"{phrase.Column}: \"{phrase.Text.Replace("\n", "\\n")}\" {why}");
        }
    }

    /// <summary>A letter that no font of the game has would show as a box.</summary>
    static void CheckLetters(Work work)
    {
        using var ruler = new Ruler(work);
        foreach (var table in new TableSet(work).Tables.Values)
            foreach (var column in table.Columns.Where(column => column.Kind == ColumnKind.Text))
                foreach (var row in table.Rows)
                    if (row.Cells[column.Index].Where(ruler.Lacks).Distinct().ToArray() is { Length: > 0 } letters)
                        work.Error(table.Path, row.Line, "letter",
                            $"{column.Name}: the game's fonts have no {new string(letters)}");
    }
}
