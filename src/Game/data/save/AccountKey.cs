using Engine;

/// <summary>
/// The stored id of the player's account, which is the only way into it. It stands in the preferences, sealed with the
/// user's key. Both files have a last good copy, whose id is always one that a server has accepted.
/// </summary>
public static class AccountKey
{
    /// <summary>The file in the data folder that keeps the ids that were set aside, one a line.</summary>
    public const string FormerAccounts = "former-accounts.txt";

    const string Entry = "UserId";

    /// <summary>An id that could not be read has been set aside, and the player has not been told yet.</summary>
    public static bool Lost { get; set; }

    static string Stored => Preferences.Get(Entry);

    static string Copied => Preferences.GetCopied(Entry);

    /// <summary>"" when this machine has no account.</summary>
    public static string Read()
    {
        if (Stored.Length == 0 && !TryCopy()) return "";
        var id = Secrets.Reveal(Stored);
        if (id.Length == 0 && LastGood.Restore(Secrets.KeyPath)) id = Secrets.Reveal(Stored);
        if (id.Length == 0 && TryCopy()) id = Secrets.Reveal(Stored);
        if (id.Length > 0) return id;
        SetAside();
        Lost = true;
        return "";
    }

    /// <summary>Remembers the id that a server has just given to this machine.</summary>
    public static void Write(string id)
    {
        AddToFormer(Stored);
        Preferences.Set(Entry, Secrets.Protect(id));
        KeepCopies(id);
    }

    /// <summary>Renews the last good copies: a server has accepted the id.</summary>
    public static void KeepCopies(string id)
    {
        Preferences.Flush();
        if (Stored.Length == 0 || Secrets.Reveal(Stored) != id) return;
        if (Copied != Stored) AddToFormer(Copied);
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
        AddToFormer(Stored);
        AddToFormer(Copied);
        Preferences.Set(Entry, "");
        Preferences.Flush();
        LastGood.Forget(Preferences.FilePath);
    }

    static void AddToFormer(string stored)
    {
        var path = Path.Combine(Storage.DataFolder, FormerAccounts);
        string[] former = File.Exists(path) ? File.ReadAllLines(path) : [];
        if (stored.Length == 0 || former.Contains(stored)) return;
        Storage.Write(path, string.Join('\n', [.. former, stored, ""]));
    }
}
