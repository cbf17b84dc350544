using System.Threading.Tasks;

namespace Qvam;

/// <summary>Gets one file; starts at once. Look at <see cref="Error"/> before <see cref="Done"/>.</summary>
public sealed class WebReader(string url) : IDisposable
{
    readonly Engine.HttpGet www_ = new(url);

    public string Url => url;

    public bool Done => www_.Done;

    /// <summary>For those that wait on another thread.</summary>
    public Task? Finished => www_.Finished;

    /// <summary>A whole file comes with status 200 only; a file of this machine has none.</summary>
    public string? Error =>
        !Done ? null : www_.Error ?? (www_.Status is 0 or 200 ? null : $"the server answered {www_.Status}");

    public byte[]? Bytes => www_.Body;

    public float Progress => www_.Progress;

    public void Close() => www_.Dispose();

    void IDisposable.Dispose() => Close();
}
