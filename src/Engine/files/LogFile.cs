using System.Text;

namespace Engine;

/// <summary>Writes the log into a file. A full one becomes NAME.old, so that the two never pass a megabyte.</summary>
public sealed class LogFile : IDisposable
{
    const int Largest = 500_000;

    readonly Lock gate = new();

    public LogFile(string path)
    {
        Path = path;
        Log.Written += Append;
    }

    public string Path { get; }

    public void Dispose() => Log.Written -= Append;

    void Append(string line)
    {
        var bytes = Encoding.UTF8.GetBytes($"{Clock.Now:yyyy-MM-dd HH:mm:ss} {line}\n");
        lock (gate)
        {
            try
            {
                if (new FileInfo(Path) is { Exists: true } file && file.Length + bytes.Length > Largest)
                    file.MoveTo(Path + ".old", true);
                File.AppendAllBytes(Path, bytes);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                // The line may be about this very disk; it is on the error output too.
            }
        }
    }
}
