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
    /// <summary>Printed before "ready" by a server that began with the last good copy of its accounts.</summary>
    public const string RestoredLine = "restored";

    /// <summary>How long it may take to end by itself.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    readonly Process process;
    readonly Task<string> ready;
    readonly BlockingCollection<string> answers = [];
    string lastError = "";
    bool disposed;

    /// <summary>Accounts stay in the data folder; other options are those of the program.</summary>
    public LocalServer(string dataFolder, params string[] options)
    {
        var program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Server.exe" : "Server");
        var start = new ProcessStartInfo(program, ["--data", Path.GetFullPath(dataFolder), .. options])
        {
            // Started in a folder that has .NET itself beside the server, it would take "--data" for a program to run.
            WorkingDirectory = Path.GetPathRoot(program),
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        // The same framework as here, wherever it stands.
        start.Environment["DOTNET_ROOT"] =
            Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "..", "..", ".."));
        process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) => PassOn(line.Data);
        process.BeginErrorReadLine();
        Ended = process.WaitForExitAsync();
        ready = Task.Run(Listen);
    }

    public int ProcessId => process.Id;

    /// <summary>Completes when the process has ended, for whatever reason.</summary>
    public Task Ended { get; }

    /// <summary>It began with the last good copy of its accounts. Known once it answers.</summary>
    public bool Restored { get; private set; }

    /// <summary>The server is ready, or has exited before it was.</summary>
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

    /// <summary>The processor time that the server has used so far.</summary>
    public TimeSpan ProcessorTime
    {
        get
        {
            process.Refresh();
            return process.TotalProcessorTime;
        }
    }

    /// <summary>Sends a command (<see cref="Orders"/>) and waits until it has run.</summary>
    public void Tell(string order)
    {
        _ = Address;
        process.StandardInput.WriteLine(order);
        process.StandardInput.Flush();
        if (answers.Take() is { Length: > 0 } complaint) throw new ArgumentException(complaint);
    }

    /// <summary>Kills the process.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        process.StandardInput.Close();
        // Every answered request is saved already, so a frozen one loses nothing by being killed.
        if (!process.WaitForExit(patience)) Kill();
        process.Dispose();
    }

    /// <summary>Its log becomes part of this program's.</summary>
    void PassOn(string? line)
    {
        if (line == null) return;
        lastError = line;
        Engine.Log.Info($"server: {line}");
    }

    string Listen()
    {
        const string Ready = "ready ";
        while (process.StandardOutput.ReadLine() is { } line)
        {
            Restored |= line == RestoredLine;
            if (!line.StartsWith(Ready, StringComparison.Ordinal)) continue;
            _ = Task.Run(ReadAnswers);
            return line[Ready.Length..];
        }
        process.WaitForExit();
        throw new IOException($"The game server has ended before it answered. {lastError}");
    }

    void ReadAnswers()
    {
        while (process.StandardOutput.ReadLine() is { } line) answers.Add(line);
        answers.CompleteAdding();
    }
}
