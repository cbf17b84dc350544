using Content.Tables;

namespace Content.Sounds;

/// <summary>Murmurs each line of the voice table that names a sound, at the pitch of its speaker.</summary>
public sealed class VoiceStep : AssetStep
{
    const string Voices = "content/table/Voice.tsv";
    const int Lowest = 190, Range = 170, Apart = 61, Bitrate = 48000;

    public override IEnumerable<string> Code => ["Content/tables"];

    public override IEnumerable<Job> Jobs(Workspace workspace)
    {
        var work = new Work(workspace);
        if (!work.Exists(Voices)) return [];
        var (files, table) = (new HashSet<string>(), Table.Read(work, Voices));
        return [.. table.Rows.Select(row => row.Cells[table.Column("file").Index]).Where(file => file.Length > 0 && files.Add(file)).Select(file => new Job(file, job => Build(job, file)))];
    }

    static void Build(Work work, string file)
    {
        var table = Table.Read(work, Voices);
        string Cell(Row row, string column) => row.Cells[table.Column(column).Index];
        var row = table.Rows.First(row => Cell(row, "file") == file);
        if (!int.TryParse(Cell(row, "chara"), out var speaker)) throw new SourceError(Voices, row.Line, "row", "a voice needs a speaker");
        Save(work, "Voice", file, ".ogg", OggOpus.Write(Murmur.Speak(Cell(row, "text"), Lowest + speaker * Apart % Range), Bitrate));
    }
}
