using Engine;

/// <summary>
/// The stored id of the player's account, which is the only way into it. It stands in the preferences, sealed with the
/// user's key. Both files have a last good copy, whose id is always one that a server has accepted.
/// </summary>
public static class AccountKey
{
    /// <summary>The file in the data folder that keeps the ids that were set aside, one a line.</summary>
    public const string FormerAccounts = "former-accounts.txt";

    const string OwnEntry = "UserId";

    /// <summary>The ids that are still to be tried on a server that doesn't know the stored one; null before.</summary>
    static Queue<string>? untried_;

    /// <summary>The server that the player has named, which has ids of its own; "" for the game's own.</summary>
    public static string Server { get; set; } = "";

    /// <summary>An id that could not be read has been set aside, and the player has not been told yet.</summary>
    public static bool Lost { get; set; }

    /// <summary>The stored id is unknown to the server, and those that were set aside are being tried.</summary>
    public static bool IsSearching => untried_ != null;

    static string ServerEntry => Server.Length == 0 ? OwnEntry : $"{OwnEntry} {Server}";

    /// <summary>Earlier versions kept one id for all servers. A new one may know it, so it is tried once.</summary>
    static string Entry => Preferences.Has(ServerEntry) ? ServerEntry : OwnEntry;

    static string Stored => Preferences.Get(Entry);

    static string Copied => Preferences.GetCopied(Entry);

    /// <summary>"" when this machine has no account.</summary>
    public static string Read()
    {
        untried_ = null;
        if (Stored.Length == 0 && !TryCopy()) return "";
        var id = Secrets.Reveal(Stored);
        if (id.Length == 0 && LastGood.Restore(Secrets.KeyPath)) id = Secrets.Reveal(Stored);
        if (id.Length == 0 && TryCopy()) id = Secrets.Reveal(Stored);
        if (id.Length > 0) return id;
        SetAside();
        Lost = true;
        return "";
    }

    /// <summary>
    /// Remembers the id that a server has just given to this machine, and throws when the disk doesn't take it. It is
    /// written first, because the one before is in the copy too.
    /// </summary>
    public static void Write(string id)
    {
        var former = Preferences.Get(ServerEntry);
        Preferences.Set(ServerEntry, Secrets.Protect(id));
        Preferences.Flush();
        Storage.Try(() => AddToFormer(former));
        KeepCopies(id);
    }

    /// <summary>Renews the last good copies: a server has accepted the id.</summary>
    public static void KeepCopies(string id)
    {
        if (IsSearching)
        {
            untried_ = null;
            Write(id);
            return;
        }
        // A full disk doesn't end the game: the next login tries again.
        if (id.Length > 0 && Secrets.Reveal(Stored) == id) Storage.Try(KeepCopies);
    }

    static void KeepCopies()
    {
        if (Entry != ServerEntry) Preferences.Set(ServerEntry, Stored);
        Preferences.Flush();
        foreach (var entry in new[] { OwnEntry, ServerEntry })
            if (Preferences.GetCopied(entry) is var copied && copied != Preferences.Get(entry)) AddToFormer(copied);
        LastGood.Keep(Secrets.KeyPath);
        LastGood.Keep(Preferences.FilePath);
    }

    /// <summary>
    /// Puts the copy of the preferences in their place. False when it has no id, or the same one.
    /// </summary>
    public static bool TryCopy()
    {
        if (Copied.Length == 0 || Copied == Stored) return false;
        AddToFormer(Stored);
        return Preferences.Restore();
    }

    /// <summary>
    /// Forgets the id on purpose, so it leaves the copy too. <see cref="FormerAccounts"/> keeps it, sealed as it is.
    /// </summary>
    public static void SetAside()
    {
        AddToFormer(Preferences.Get(ServerEntry));
        AddToFormer(Preferences.GetCopied(ServerEntry));
        Preferences.Set(ServerEntry, "");
        Preferences.Flush();
        LastGood.Keep(Preferences.FilePath);
    }

    /// <summary>
    /// The next of the ids that were set aside, the latest first; null after the last. The one that the server accepts
    /// takes the place of the stored one.
    /// </summary>
    public static string? NextFormer()
    {
        untried_ ??= new(Former().Reverse().Select(Secrets.Reveal).Where(id => id.Length > 0));
        return untried_.TryDequeue(out var id) ? id : null;
    }

    static string FormerPath => Path.Combine(Storage.DataFolder, FormerAccounts);

    static string[] Former() => File.Exists(FormerPath) ? File.ReadAllLines(FormerPath) : [];

    static void AddToFormer(string stored)
    {
        var former = Former();
        if (stored.Length == 0 || former.Contains(stored)) return;
        Storage.Write(FormerPath, string.Join('\n', [.. former, stored, ""]));
    }
}
