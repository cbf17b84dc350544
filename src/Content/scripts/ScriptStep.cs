namespace Content.Scripts;

/// <summary>Compiles scenario scripts into the byte streams that the game's script player reads.</summary>
public sealed class ScriptStep : AssetStep
{
    const string Folder = "content/script";

    public override IEnumerable<string> Code => ["Content/tables", "Content/ids", "Formats/binary"];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        Sources(workspace).Select(path => new Job(path, work => Build(work, path)));

    internal static IEnumerable<string> Sources(Workspace workspace) =>
        workspace.Files(Folder, "*.txt").Where(path => path != ScriptCommands.Source);

    static void Build(Work work, string path) =>
        Save(work, "Bytes", path[(Folder.Length + 1)..^4], ".bytes", new ScriptCompiler(work, path).Compile());
}
