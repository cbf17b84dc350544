namespace Server;

/// <summary>Who may ask for an operation.</summary>
public enum Caller
{
    /// <summary>Whoever logged in last with this account.</summary>
    Session,

    /// <summary>Whoever knows the account's id: the title asks before it logs in.</summary>
    Account,

    /// <summary>Everybody, whatever account they name.</summary>
    Anybody,
}
