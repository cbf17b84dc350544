namespace Engine;

/// <summary>A GET that runs from its construction on. Ask <see cref="Done"/> each frame.</summary>
public sealed class HttpGet : IDisposable
{
    /// <summary>Without a time-out of its own it gives up after 180 s.</summary>
    public HttpGet(string address, float timeOutSeconds = 180) => throw new NotImplementedException();

    public bool Done => throw new NotImplementedException();

    /// <summary>Null when all went well; any status outside 200 to 299 is an error.</summary>
    public string Error => throw new NotImplementedException();

    public int Status => throw new NotImplementedException();

    /// <summary>0 to 1.</summary>
    public float Progress => throw new NotImplementedException();

    public byte[] Body => throw new NotImplementedException();

    /// <summary>Ends the transfer; calling it again does nothing.</summary>
    public void Dispose() => throw new NotImplementedException();
}

/// <summary>A POST of a form, fields in the given order.</summary>
public sealed class HttpPost : IDisposable
{
    public HttpPost(string address, IReadOnlyList<KeyValuePair<string, string>> fields, float timeOutSeconds = 120) => throw new NotImplementedException();

    public bool Done => throw new NotImplementedException();

    /// <summary>No answer arrived at all.</summary>
    public bool NetworkError => throw new NotImplementedException();

    public int Status => throw new NotImplementedException();

    public byte[] Body => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
