using Formats;

namespace Server;

/// <summary>The built content that this server hands out, and the tables that it plays by.</summary>
public static class World
{
    /// <summary>Name of the version of the master data.</summary>
    public static string MasterVersion { get; private set; } = "";

    /// <summary>The folder with everything that the game downloads; it stands beside the game's own files.</summary>
    public static string Folder { get; private set; } = "";

    /// <summary>Where the picture for the notices stands on this server.</summary>
    public static string BannerAddress { get; private set; } = "";

    public static void Load()
    {
        Folder = Path.Combine(Path.GetDirectoryName(Engine.Resources.Root)!, "server");
        var banner = Directory.EnumerateFiles(Path.Combine(Folder, "Banner"), "*.png", SearchOption.AllDirectories)
            .Order()
            .First();
        BannerAddress = "/" + Path.GetRelativePath(Folder, banner).Replace('\\', '/');
        MasterVersion = ResourceFolder.MasterVersion(Folder)
            ?? throw new IOException($"{Folder} holds no master data.");
        var tables = Path.Combine(Folder, "MasterData", MasterVersion, MasterData.MASTER_DATA_FILE);
        try
        {
            MasterData.Build(MasterData.Unpack(File.ReadAllBytes(tables)));
        }
        catch (InvalidDataException fault)
        {
            throw new InvalidDataException($"{tables} is damaged ({fault.Message}).", fault);
        }
    }
}
