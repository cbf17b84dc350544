using System.Collections.Concurrent;

namespace Content;

/// <summary>Runs the jobs of all steps whose sources, results or code have changed since the last time.</summary>
public sealed class Builder(Workspace workspace)
{
    readonly ConcurrentQueue<SourceError> errors = new();
    readonly ConcurrentDictionary<string, BuildState.Entry> done = new();
    BuildState state = null!;
    int ran;

    /// <summary>Jobs that ran; the others had nothing new to do.</summary>
    public int Ran => ran;

    /// <summary>Told of each piece of work that has ended: its step, how many are done, and of how many.</summary>
    public event Action<string, int, int>? Advanced;

    /// <summary>Faults by file and line; none when all went well.</summary>
    public IReadOnlyList<SourceError> Run(IEnumerable<Step>? steps = null, bool check = false)
    {
        using var turn = TakeTurn();
        state = new BuildState(workspace);
        foreach (var step in InOrder(steps ?? FindSteps()))
            if (check || !step.OnlyInCheck)
                Run(step);
        FindRivals();
        DeleteLeftovers(state.Jobs.Values);
        state.Save(workspace, done.OrderBy(job => job.Key, StringComparer.Ordinal).ToDictionary());
        return errors.DistinctBy(error => (error.Path, error.Line, error.Message))
            .OrderBy(error => error.Path, StringComparer.Ordinal)
            .ThenBy(error => error.Line)
            .ToArray();
    }

    /// <summary>
    /// Builds may start at the same time; the second waits for the first and then finds nothing to do.
    /// </summary>
    FileStream TakeTurn()
    {
        Directory.CreateDirectory(workspace.Output);
        var path = Path.Combine(workspace.Output, "lock");
        for (var wait = 0; ; wait++)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (wait < 6000)
            {
                Thread.Sleep(100);
            }
        }
    }

    static IEnumerable<Step> FindSteps() => typeof(Step).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Step)) && !type.IsAbstract)
        .OrderBy(type => type.FullName, StringComparer.Ordinal)
        .Select(type => (Step)Activator.CreateInstance(type)!);

    static List<Step> InOrder(IEnumerable<Step> steps)
    {
        var waiting = steps.ToList();
        var ordered = new List<Step>();
        while (waiting.Count > 0)
        {
            var next = waiting.Find(step => !step.After.Any(type => waiting.Exists(type.IsInstanceOfType)))
                ?? throw new InvalidOperationException("these steps wait for each other: "
                    + string.Join(", ", waiting));
            waiting.Remove(next);
            ordered.Add(next);
        }
        return ordered;
    }

    void Run(Step step)
    {
        var code = CodeHash(step);
        List<Job> jobs;
        try
        {
            jobs = [.. step.Jobs(workspace)];
        }
        catch (SourceError error)
        {
            errors.Enqueue(error);
            KeepResults(step);
            return;
        }
        var stale = new ConcurrentQueue<(Job Job, string Name, string Version, BuildState.Entry? Last)>();
        Parallel.ForEach(jobs, job =>
        {
            var name = step.GetType().FullName + " " + job.Name;
            var version = Workspace.Hash([code, job.Facts]);
            if (!state.Jobs.TryGetValue(name, out var entry) || entry.Code != version || !IsFresh(entry))
                stale.Enqueue((job, name, version, entry));
            else Take(name, entry);
        });
        var ended = 0;
        Parallel.ForEach(stale, one =>
        {
            Take(one.Name, Run(one.Job, one.Version, one.Last));
            lock (stale) Advanced?.Invoke(step.GetType().Name[..^"Step".Length], ++ended, stale.Count);
        });
        // At once, or later steps would take the result of a source that is gone for an asset.
        DeleteLeftovers(LastJobs(step).Select(job => job.Value));
    }

    void Take(string name, BuildState.Entry entry)
    {
        if (!done.TryAdd(name, entry)) throw new InvalidOperationException($"two jobs are named {name}");
    }

    IEnumerable<KeyValuePair<string, BuildState.Entry>> LastJobs(Step step) =>
        state.Jobs.Where(job => job.Key.StartsWith(step.GetType().FullName + " ", StringComparison.Ordinal));

    /// <summary>A step that cannot even name its jobs leaves its last results as they are.</summary>
    void KeepResults(Step step)
    {
        foreach (var (name, entry) in LastJobs(step))
            done[name] = entry with { Code = "failed" };
    }

    /// <summary>
    /// The frame's own files, the step's folder and what it names: Debug and Release builds of the same code agree.
    /// </summary>
    string CodeHash(Step step)
    {
        var folder = "src/Content/" + step.GetType().Namespace!.Split('.')[^1].ToLowerInvariant();
        var frame = workspace.Files("src/Content", "*.cs").Where(file => file.Count(letter => letter == '/') == 2);
        var named = step.Code.Select(place => "src/" + place)
            .SelectMany(place => Path.HasExtension(place) ? [place] : workspace.Files(place, "*.cs"));
        var files = frame.Concat(workspace.Files(folder, "*.cs")).Concat(named);
        return Workspace.Hash(files.Select(file => file + workspace.Hash(file)));
    }

    bool IsFresh(BuildState.Entry last) =>
        last.Inputs.All(input => Current(input.Key) == input.Value)
        && last.Outputs.All(output => workspace.Hash(output.Key) == output.Value);

    string Current(string input)
    {
        var list = input.Split('?');
        return list.Length == 2 ? Workspace.Hash(workspace.Files(list[0], list[1])) : workspace.Hash(input);
    }

    /// <summary>A failed job keeps the results of its last good run and runs again next time.</summary>
    BuildState.Entry Run(Job job, string code, BuildState.Entry? last)
    {
        var work = new Work(workspace);
        var faults = new List<SourceError>();
        try
        {
            job.Run(work);
        }
        catch (SourceError error)
        {
            faults.Add(error);
        }
        catch (Exception fault) when (fault is InvalidDataException or FormatException or ArgumentException
            or OverflowException or IOException)
        {
            faults.Add(new SourceError(work.Current ?? job.Name, 1, "damaged", fault.Message));
        }
        faults.AddRange(work.Errors);
        faults.ForEach(errors.Enqueue);
        Interlocked.Increment(ref ran);
        var written = work.Outputs.Order(StringComparer.Ordinal).ToDictionary(path => path, workspace.Hash);
        if (faults.Count == 0)
            return new BuildState.Entry(code, work.Inputs.ToDictionary(), written);
        foreach (var (path, hash) in last?.Outputs ?? [])
            written.TryAdd(path, hash);
        return new BuildState.Entry("failed", [], written);
    }

    /// <summary>Two sources of one name would overwrite each other's result in turn.</summary>
    void FindRivals()
    {
        var outputs = done.SelectMany(job => job.Value.Outputs.Keys, (job, path) => (job, path))
            .GroupBy(output => output.path, output => output.job);
        foreach (var writers in outputs.Where(group => group.Count() > 1))
        {
            foreach (var (name, entry) in writers)
                done[name] = entry with { Code = "failed" };
            errors.Enqueue(new SourceError(
                writers.Last().Value.Inputs.Keys.First(),
                1,
                "name",
                $"{writers.Key} is also made by {writers.First().Key}"));
        }
    }

    /// <summary>
    /// Removes what these jobs of the last build wrote and no job writes any more, and folders that are empty then.
    /// </summary>
    void DeleteLeftovers(IEnumerable<BuildState.Entry> last)
    {
        var written = done.Values.SelectMany(entry => entry.Outputs.Keys).ToHashSet();
        var leftovers = last.SelectMany(entry => entry.Outputs.Keys).Except(written);
        foreach (var path in leftovers.Select(workspace.Full).Where(File.Exists))
        {
            File.Delete(path);
            for (var folder = Path.GetDirectoryName(path)!; IsEmpty(folder); folder = Path.GetDirectoryName(folder)!)
                Directory.Delete(folder);
        }

        static bool IsEmpty(string folder) =>
            Directory.Exists(folder) && !Directory.EnumerateFileSystemEntries(folder).Any();
    }
}
