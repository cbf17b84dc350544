namespace Content;

/// <summary>A piece of work with a name that is unique within its step.</summary>
/// <remarks>
/// <c>Facts</c> is what the job depends on besides the files that it reads: it runs again when they change.
/// </remarks>
public sealed record Job(string Name, Action<Work> Run, string Facts = "");
