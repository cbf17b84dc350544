namespace Content.Ids;

/// <summary>
/// An asset with its number and its line in the list. Later: the code knows it, but nobody has made it yet.
/// </summary>
public sealed record Asset(string Group, int Number, string Name, int Line, bool Later = false)
{
    /// <summary>The kind without its place: what comes with the game is made like what is downloaded.</summary>
    public string Kind => Group.Replace("Pkg", "");

    /// <summary>Its name as a constant.</summary>
    public string Constant => Name.Replace('/', '_');
}
