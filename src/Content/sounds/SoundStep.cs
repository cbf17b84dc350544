namespace Content.Sounds;

/// <summary>
/// Plays the scores: content/sound/Bgm holds music, Se effects, Voice voices; each file becomes the sound of its name.
/// </summary>
public sealed class SoundStep : AssetStep
{
    const string Folder = "content/sound";

    public override IEnumerable<string> Code => [];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        workspace.Files(Folder, "*.txt").Select(path => new Job(path, work => Build(work, path)));

    static void Build(Work work, string path)
    {
        var kind = path.Split('/')[2];
        if (kind is not ("Bgm" or "Se" or "Voice"))
            throw new SourceError(path, 1, "sound", "sounds lie in Bgm, Se or Voice");
        Save(work, kind, Path.GetFileNameWithoutExtension(path), ".ogg",
            OggOpus.Write(Score.Read(work, path).Render(), kind == "Bgm" ? 96000 : 64000));
    }
}
