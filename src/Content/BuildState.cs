namespace Content;

/// <summary>What the last build read and wrote, kept beside the results as lines of words parted by tabs.</summary>
internal sealed class BuildState
{
    internal sealed record Entry(string Code, Dictionary<string, string> Inputs, Dictionary<string, string> Outputs);

    readonly string path;

    public BuildState(Workspace workspace)
    {
        path = Path.Combine(workspace.Output, "state.txt");
        if (File.Exists(path))
            Load(workspace);
    }

    public Dictionary<string, Entry> Jobs { get; private set; } = [];

    /// <summary>A damaged file counts as none: then everything is built again.</summary>
    void Load(Workspace workspace)
    {
        try
        {
            Entry? entry = null;
            foreach (var line in File.ReadLines(path))
            {
                var words = line.Split('\t');
                if (words[0] == "file")
                    workspace.Remember(words[1], new FileStamp(long.Parse(words[2]), long.Parse(words[3]), words[4]));
                else if (words[0] == "job")
                    Jobs[words[1]] = entry = new Entry(words[2], [], []);
                else
                    (words[0] == "in" ? entry!.Inputs : entry!.Outputs)[words[1]] = words[2];
            }
        }
        catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or NullReferenceException
            or OverflowException)
        {
            Jobs = [];
        }
    }

    public void Save(Workspace workspace, Dictionary<string, Entry> jobs)
    {
        Directory.CreateDirectory(workspace.Output);
        using (var writer = new StreamWriter(path + ".new"))
        {
            var used = jobs.Values.SelectMany(entry => entry.Inputs.Keys.Concat(entry.Outputs.Keys)).ToHashSet();
            foreach (var (file, stamp) in workspace.Stamps)
                if (used.Contains(file) || file.StartsWith("src/", StringComparison.Ordinal))
                    writer.WriteLine($"file\t{file}\t{stamp.Length}\t{stamp.Changed}\t{stamp.Hash}");
            foreach (var (name, entry) in jobs)
            {
                writer.WriteLine($"job\t{name}\t{entry.Code}");
                foreach (var (file, hash) in entry.Inputs)
                    writer.WriteLine($"in\t{file}\t{hash}");
                foreach (var (file, hash) in entry.Outputs)
                    writer.WriteLine($"out\t{file}\t{hash}");
            }
        }
        File.Move(path + ".new", path, overwrite: true);
    }
}
