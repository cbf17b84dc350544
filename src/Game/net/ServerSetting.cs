/// <summary>Which servers the game talks to, and their addresses.</summary>
public static class ServerSetting
{
    public enum ServerEnvironment
    {
        PRODUCTION,
        STAGING,
        DEVELOP,
        PERSONAL,
    }

    public enum ResourceEnvironment
    {
        S3,
        S3_STG,
        S3_DEV,
        QUORV_DEV,
        LOCAL,
    }

    /// <summary>Version of the master data, known after the version check.</summary>
    public static string MasterData { get; set; }

    public static ServerEnvironment ServerEnv { get; set; }

    public static ResourceEnvironment ResourceEnv { get; set; }

    public static string ApiUrl => throw new NotImplementedException();

    public static string WebUrl => throw new NotImplementedException();

    public static string ResourceUrl => throw new NotImplementedException();

    public static string MasterDataUrl => throw new NotImplementedException();

    public static string BannerUrl => throw new NotImplementedException();

    public static string ProjectManagerUrl => throw new NotImplementedException();

    public static void Create() => throw new NotImplementedException();

    public static void Init() => throw new NotImplementedException();

    public static void Destroy() => throw new NotImplementedException();

    /// <summary>Computes every address from the two environments.</summary>
    public static void SetUp() => throw new NotImplementedException();

    /// <summary>Computes the addresses of resources, master data and banners; their versions may have changed.</summary>
    public static void SetUpRerource() => throw new NotImplementedException();

    /// <summary>Takes the addresses that the bootstrap service named.</summary>
    public static void ProjectManagerSet(string api, string web, string res) => throw new NotImplementedException();
}
