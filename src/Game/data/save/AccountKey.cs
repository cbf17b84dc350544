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

    /// <summary>Before an entry's name: keeps the last id of that entry that a server has accepted.</summary>
    const string Accepted = "Accepted";

    /// <summary>The ids that are still to be tried on a server that doesn't know the stored one; null before.</summary>
    static Queue<string>? untried_;

    /// <summary>The server that the player has named, which has ids of its own; "" for the game's own.</summary>
    public static string Server { get; set; } = "";

    /// <summary>An id that could not be read has been set aside, and the player has not been told yet.</summary>
    public static bool Lost { get; set; }

    /// <summary>The stored id is unknown to the server, and those that were set aside are being tried.</summary>
    public static bool IsSearching => untried_ != null;

    /// <summary>
    /// An address can be spelled in several ways, and another one may have been used before: an entry with an id is the
    /// right one.
    /// </summary>
    static string Entry
    {
        get
        {
            if (Server.Length == 0) return OwnEntry;
            var spelled = OwnEntry + " " + Server;
            var entries = AddressEntries().Where(entry => Meaning(AddressOf(entry)) == Meaning(Server)).ToArray();
            if (entries.Contains(spelled)) entries = [spelled, .. entries];
            return Array.Find(entries, entry => Preferences.Get(entry).Length > 0) ?? entries.FirstOrDefault(spelled);
        }
    }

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
    /// written first, because the one before is in the copy too. A <paramref name="promised"/> id is not accepted yet:
    /// an account that moves belongs to the device that logs in first.
    /// </summary>
    public static void Write(string id, bool promised = false)
    {
        var former = Stored;
        if (promised && !Preferences.Has(Accepted + Entry)) Preferences.Set(Accepted + Entry, former);
        Preferences.Set(Entry, Secrets.Protect(id));
        Preferences.Flush();
        Storage.Try(() => AddToFormer(former));
        if (!promised) KeepCopies(id);
    }

    /// <summary>
    /// The other servers where this machine has an account, while it has none on the named one. That may be one of them
    /// at a new address, which only the player knows: to any other server their ids are a secret.
    /// </summary>
    public static string[] FormerAddresses() => Server.Length == 0 || Preferences.Has(Entry)
        ? []
        : [.. AddressEntries().Where(entry => Preferences.Get(entry).Length > 0).Select(AddressOf)];

    /// <summary>The named server was at another address before, or is a new one when that is null.</summary>
    public static void SetFormerAddress(string? address)
    {
        var former = $"{OwnEntry} {address}";
        if (Preferences.Has(Accepted + former)) Preferences.Set(Accepted + Entry, Preferences.Get(Accepted + former));
        Preferences.Set(Entry, address == null ? "" : Preferences.Get(former));
        Storage.Try(Preferences.Flush);
    }

    /// <summary>
    /// Forgets an id that no server has accepted yet: another device was the first to use the same transfer code. The
    /// account from before takes its place, if there was one. False for an id that was in use.
    /// </summary>
    public static bool TryGoBack()
    {
        if (Stored.Length == 0 || FormerOfPromised() is not { } former) return false;
        AddToFormer(Stored);
        Preferences.Set(Entry, former);
        Preferences.Flush();
        LastGood.Keep(Preferences.FilePath);
        return true;
    }

    /// <summary>The id before one that was only promised, "" when there was none; null when it was in use.</summary>
    static string? FormerOfPromised()
    {
        if (Preferences.Has(Accepted + Entry))
            return Preferences.Get(Accepted + Entry) is var accepted && accepted != Stored ? accepted : null;
        // Earlier versions left a promised id out of the copy, or else only these traces: a login brings the name that
        // others know the account by, and an account in use moves away with a code that was made here.
        if (Copied != Stored && File.Exists(LastGood.CopyOf(Preferences.FilePath))) return Copied;
        return Preferences.Get("TavelinId").Length == 0 || Preferences.Get("InheritId").Length == 0 ? "" : null;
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
        Preferences.Set(Accepted + Entry, Stored);
        // The address from which the server has moved: its id would be outdated one day.
        foreach (var entry in AddressEntries().Where(entry => entry != Entry && Preferences.Get(entry) == Stored))
        {
            Preferences.Delete(entry);
            Preferences.Delete(Accepted + entry);
        }
        Preferences.Flush();
        foreach (var entry in new[] { OwnEntry, Entry })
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
        AddToFormer(Stored);
        AddToFormer(Copied);
        var entry = Entry;
        Preferences.Set(entry, "");
        Preferences.Set(Accepted + entry, "");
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

    static IEnumerable<string> AddressEntries() =>
        Preferences.Keys.Where(key => key.StartsWith(OwnEntry + " ", StringComparison.Ordinal));

    static string AddressOf(string entry) => entry[(OwnEntry.Length + 1)..];

    /// <summary>The same for all spellings of an address. This machine has several names for itself.</summary>
    static string Meaning(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var url)
            ? $"{url.Scheme} {(url.IsLoopback ? "localhost" : url.IdnHost)} {url.Port} {url.AbsolutePath.TrimEnd('/')}"
            : address;

    static string FormerPath => Path.Combine(Storage.DataFolder, FormerAccounts);

    static string[] Former() => File.Exists(FormerPath) ? File.ReadAllLines(FormerPath) : [];

    static void AddToFormer(string stored)
    {
        var former = Former();
        if (stored.Length == 0 || former.Contains(stored)) return;
        Storage.Write(FormerPath, string.Join('\n', [.. former, stored, ""]));
    }
}
