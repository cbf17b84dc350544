namespace Content;

/// <summary>
/// Something wrong in a source file: where, a short name for the kind of fault, and what to do about it.
/// </summary>
public sealed class SourceError : Exception
{
    public SourceError(string path, int line, string name, string text) : base(text)
    {
        Path = path;
        Line = line;
        Name = name;
    }

    /// <summary>From the project's folder, "content/layout/Title.txt".</summary>
    public string Path { get; }

    public int Line { get; }

    /// <summary>One word: "sprite", "number", "damaged".</summary>
    public string Name { get; }
}
