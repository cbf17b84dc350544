namespace Server;

/// <summary>Who may ask for an operation.</summary>
public enum Caller
{
    /// <summary>The caller must have the session of the account's latest login.</summary>
    Session,

    /// <summary>The account's id is enough, for requests that the title sends before the login.</summary>
    Account,

    /// <summary>No account is needed.</summary>
    Anybody,
}
