using System.Net.Http;

namespace Engine;

/// <summary>A GET that runs from its construction on. Ask <see cref="HttpTransfer.Done"/> each frame.</summary>
public sealed class HttpGet : HttpTransfer
{
    /// <summary>
    /// Without a time-out of its own it gives up after 180 s. A path of this machine is read as a file.
    /// </summary>
    public HttpGet(string address, float timeOutSeconds = 180) : base(timeOutSeconds)
    {
        if (Path.IsPathFullyQualified(address)) Begin(token => File.ReadAllBytesAsync(address, token));
        else Begin(() => new HttpRequestMessage(HttpMethod.Get, address));
    }

    /// <summary>Null when all went well; any status outside 200 to 299 is an error.</summary>
    public string? Error =>
        !Done ? null : Failure ?? (Status is 0 or (>= 200 and <= 299) ? null : $"the server answered {Status}");

    /// <summary>0 to 1.</summary>
    public float Progress => Share;
}
