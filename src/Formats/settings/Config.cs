using System.Text.Json;

namespace Formats;

/// <summary>
/// Keys and addresses of one set-up, shared by game, server and content builder; the file is config/local.json.
/// </summary>
public sealed class Config
{
    public const string DefaultPath = "config/local.json";

    static Config? current;

    /// <summary>
    /// The settings in use: the first config/local.json upwards from the program, until another is set.
    /// </summary>
    public static Config Current
    {
        get =>
            current ??= Load(Find(AppContext.BaseDirectory)
                ?? throw new DamagedFileException(DefaultPath, "there is no such file beside or above the program"));
        set => current = value;
    }

    /// <summary>The key of request and reply bodies: 32 bytes.</summary>
    public byte[] ApiBodyKey { get; private init; } = [];

    /// <summary>The test store signs its receipts with it, and the server checks them: 32 bytes.</summary>
    public byte[] StoreKey { get; private init; } = [];

    /// <summary>Scrambles the asset list.</summary>
    public ulong ListKey { get; private init; }

    /// <summary>The two values of the master data scrambler.</summary>
    public byte MasterSeed { get; private init; }
    public byte MasterStep { get; private init; }

    /// <summary>Folder of the character figures among the object templates.</summary>
    public string FigureFolder { get; private init; } = "";

    public ServerUrls Urls { get; private set; } = null!;

    /// <summary>
    /// The same settings with one server for everything, such as the one that the game has started for itself.
    /// </summary>
    public Config At(string server)
    {
        var copy = (Config)MemberwiseClone();
        copy.Urls = new ServerUrls(server);
        return copy;
    }

    public static Config Load(string path)
    {
        try
        {
            return Parse(path, File.ReadAllBytes(path));
        }
        catch (IOException fault)
        {
            throw new DamagedFileException(path, fault.Message, fault);
        }
    }

    /// <summary>The name stands in every error; values never do, since some are secret.</summary>
    public static Config Parse(string name, ReadOnlyMemory<byte> json)
    {
        try
        {
            using var document = JsonDocument.Parse(json, new JsonDocumentOptions
            {
                CommentHandling = JsonCommentHandling.Skip,
                AllowTrailingCommas = true,
            });
            var root = new Settings(name, document.RootElement);
            return new Config
            {
                ApiBodyKey = root.Ascii("apiBodyKey", 32),
                StoreKey = root.Ascii("storeKey", 32),
                ListKey = root.Number("listKey"),
                MasterSeed = root.Byte("masterSeed"),
                MasterStep = root.Byte("masterStep"),
                FigureFolder = root.Folder("figureFolder"),
                Urls = new ServerUrls(root.Inner("urls")),
            };
        }
        catch (JsonException fault)
        {
            throw new DamagedFileException(name, $"line {fault.LineNumber + 1} is no JSON", fault);
        }
    }

    static string? Find(string from)
    {
        for (var folder = new DirectoryInfo(from); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, DefaultPath)))
                return Path.Combine(folder.FullName, DefaultPath);
        return null;
    }
}
