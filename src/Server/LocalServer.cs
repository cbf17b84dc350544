using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Threading.Tasks;

namespace Server;

/// <summary>
/// A server in a process of its own beside this one. It starts at once, and ends with this object or this process,
/// however that ends.
/// </summary>
public sealed class LocalServer : IDisposable
{
    readonly Process process;
    readonly Task<string> ready;
    readonly BlockingCollection<string> answers = [];

    /// <summary>Accounts stay in the data folder; other options are those of the program.</summary>
    public LocalServer(string dataFolder, params string[] options)
    {
        var program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Server.exe" : "Server");
        var start = new ProcessStartInfo(program, ["--data", dataFolder, .. options])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        // The same framework as here, wherever it stands.
        start.Environment["DOTNET_ROOT"] =
            Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "..", "..", ".."));
        process = Process.Start(start)!;
        ready = Task.Run(Listen);
    }

    /// <summary>It answers, or has ended without doing so.</summary>
    public bool Done => ready.IsCompleted;

    /// <summary>
    /// Its address, with "/" at the end; waits until it answers. Throws an <see cref="IOException"/> when it has ended
    /// instead.
    /// </summary>
    public string Address => ready.GetAwaiter().GetResult();

    /// <summary>
    /// Runs the action on another thread as soon as <see cref="Address"/> does not have to wait any more.
    /// </summary>
    public void WhenDone(Action action) => ready.ContinueWith(_ => action(), TaskScheduler.Default);

    /// <summary>What it has used of all processors so far.</summary>
    public TimeSpan ProcessorTime
    {
        get
        {
            process.Refresh();
            return process.TotalProcessorTime;
        }
    }

    /// <summary>Gives it an order (<see cref="Orders"/>) and waits until it has obeyed.</summary>
    public void Tell(string order)
    {
        _ = Address;
        process.StandardInput.WriteLine(order);
        process.StandardInput.Flush();
        if (answers.Take() is { Length: > 0 } complaint) throw new ArgumentException(complaint);
    }

    /// <summary>For tests: ends it in the middle of whatever it does.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }

    string Listen()
    {
        const string Ready = "ready ";
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (!line.StartsWith(Ready, StringComparison.Ordinal)) continue;
            _ = Task.Run(ReadAnswers);
            return line[Ready.Length..];
        }
        throw new IOException("The game server has ended before it answered.");
    }

    void ReadAnswers()
    {
        while (process.StandardOutput.ReadLine() is { } line) answers.Add(line);
        answers.CompleteAdding();
    }
}
