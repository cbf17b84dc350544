namespace Server;

/// <summary>
/// Tells of an operation, or of all of a class, what differs from most: they ask for a session and change the account.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Class)]
public sealed class OperationAttribute : Attribute
{
    public Caller Caller { get; init; }

    /// <summary>Changes nothing: asked again, it looks again.</summary>
    public bool Reads { get; init; }

    /// <summary>Answered only by a server that was started with --debug.</summary>
    public bool Debug { get; init; }
}
