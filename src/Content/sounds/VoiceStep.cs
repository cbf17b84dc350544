using Content.Tables;

namespace Content.Sounds;

/// <summary>Murmurs each line of the voice table that names a sound, at the pitch of its speaker.</summary>
public sealed class VoiceStep : AssetStep
{
    const string Voices = "content/table/Voice.tsv";
    const int Lowest = 190, Range = 170, Apart = 61, Bitrate = 32000, Effort = 0;

    public override IEnumerable<string> Code => ["Content/tables"];

    // The line is part of the job's name, and the job reads no file: a changed line murmurs anew, the others stay.
    public override IEnumerable<Job> Jobs(Workspace workspace)
    {
        var work = new Work(workspace);
        if (!work.Exists(Voices)) yield break;
        var table = Table.Read(work, Voices);
        var file = table.Column("file").Index;
        var speaker = table.Column("chara").Index;
        var text = table.Column("text").Index;
        foreach (var row in table.Rows.Where(row => row.Cells[file].Length > 0).DistinctBy(row => row.Cells[file]))
        {
            if (!int.TryParse(row.Cells[speaker], out var id))
                throw new SourceError(Voices, row.Line, "row", "a voice needs a speaker");
            var name = row.Cells[file];
            var line = row.Cells[text];
            yield return new($"{name} {id} {line}", job =>
                Save(job, "Voice", name, ".ogg",
                    OggOpus.Write(Murmur.Speak(line, Lowest + id * Apart % Range), Bitrate, channels: 1, Effort)));
        }
    }
}
