namespace Server;

/// <summary>
/// Options of an operation, or of all operations of a class. By default one needs a session and changes the account.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Class)]
public sealed class OperationAttribute : Attribute
{
    public Caller Caller { get; init; }

    /// <summary>The operation only reads: its reply is not stored, and a repeat runs it again.</summary>
    public bool Reads { get; init; }

    /// <summary>Answered only by a server that was started with --debug.</summary>
    public bool Debug { get; init; }
}
