using Engine;

/// <summary>
/// The stored id of the player's account, which is the only way into it. It stands in the preferences, sealed with the
/// user's key; both files have a last good copy.
/// </summary>
public static class AccountKey
{
    /// <summary>The file in the data folder that keeps the ids that were set aside, one a line.</summary>
    public const string FormerAccounts = "former-accounts.txt";

    const string Entry = "UserId";

    /// <summary>An id that could not be read has been set aside, and the player has not been told yet.</summary>
    public static bool Lost { get; set; }

    /// <summary>"" when this machine has no account.</summary>
    public static string Read()
    {
        if (Preferences.Get(Entry).Length == 0) return "";
        var id = Reveal();
        if (id.Length == 0 && LastGood.Restore(Secrets.KeyPath)) id = Reveal();
        if (id.Length == 0 && Preferences.Restore()) id = Reveal();
        if (id.Length > 0)
        {
            KeepCopies();
            return id;
        }
        SetAside();
        Lost = true;
        return "";
    }

    public static void Write(string id)
    {
        Preferences.Set(Entry, string.IsNullOrEmpty(id) ? "" : Secrets.Protect(id));
        Preferences.Flush();
        if (!string.IsNullOrEmpty(id)) KeepCopies();
    }

    /// <summary>Forgets the id, but adds it to <see cref="FormerAccounts"/>, sealed as it is.</summary>
    public static void SetAside()
    {
        if (Preferences.Get(Entry) is not { Length: > 0 } stored) return;
        var path = Path.Combine(Storage.DataFolder, FormerAccounts);
        var before = File.Exists(path) ? File.ReadAllText(path) : "";
        Storage.Write(path, $"{before}{stored}\n");
        Write("");
    }

    static string Reveal() => Secrets.Reveal(Preferences.Get(Entry));

    static void KeepCopies()
    {
        LastGood.Keep(Secrets.KeyPath);
        LastGood.Keep(Preferences.FilePath);
    }
}
