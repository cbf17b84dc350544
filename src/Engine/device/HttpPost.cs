using System.Net.Http;

namespace Engine;

/// <summary>A POST of a form, fields in the given order.</summary>
public sealed class HttpPost : HttpTransfer
{
    public HttpPost(string address, IReadOnlyList<KeyValuePair<string, string>> fields, float timeOutSeconds = 120)
        : base(timeOutSeconds) =>
        Begin(() => new HttpRequestMessage(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(fields) });

    /// <summary>No whole answer arrived.</summary>
    public bool NetworkError => Done && Failure != null;
}
