using Engine;
using Formats;

/// <summary>
/// Which servers the game talks to, and their addresses. In production the bootstrap service names them.
/// </summary>
public sealed class ServerSetting : Component
{
    const string RESOURCE_DATA_FOLDER = "/Resource/", MASTER_DATA_FOLDER = "/MasterData/";

    /// <summary>Name of the folder of banners, on the server and on this machine.</summary>
    public const string BANNER_FOLDER = "Banner/";

    static ServerSetting instance_;

    readonly Url URL = new();
    ResourceEnvironment RESOURCE_ENVIRONMENT;
    ServerEnvironment SERVER_ENVIRONMENT;
    string MASTER_DATA;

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
    public static string MasterData
    {
        get => instance_.MASTER_DATA;
        set => instance_.MASTER_DATA = value;
    }

    public static ServerEnvironment ServerEnv
    {
        get => instance_.SERVER_ENVIRONMENT;
        set => instance_.SERVER_ENVIRONMENT = value;
    }

    public static ResourceEnvironment ResourceEnv
    {
        get => instance_.RESOURCE_ENVIRONMENT;
        set => instance_.RESOURCE_ENVIRONMENT = value;
    }

    public static string ApiUrl => instance_.URL.API;
    public static string WebUrl => instance_.URL.WEB;
    public static string? ResourceUrl => instance_.URL.RESOURCE;
    public static string MasterDataUrl => instance_.URL.MASTER_DATA;
    public static string BannerUrl => instance_.URL.BANNER;

    /// <summary>
    /// Names the others. "" while the server that the game has started for itself has not said where it is.
    /// </summary>
    public static string ProjectManagerUrl => Config.Current.Urls.ProjectManager;

    public static void Create()
    {
        if (instance_ != null) return;
        var holder = new SceneObject("ServerSetting");
        holder.KeepOverScenes();
        instance_ = holder.Add<ServerSetting>();
        Init();
    }

    public static void Init()
    {
        if (instance_ == null) return;
        ResourceEnv = ResourceEnvironment.S3;
        ServerEnv = ServerEnvironment.PRODUCTION;
        SetUp();
    }

    public static new void Destroy()
    {
        instance_?.Object.Destroy();
        instance_ = null!;
    }

    /// <summary>Everything is on one server, whose address ends in "/"; "" while that is still starting.</summary>
    public static void UseServer(string address)
    {
        Config.Current = Config.Current.At(address);
        SetUp();
    }

    /// <summary>Computes every address from the two environments.</summary>
    public static void SetUp()
    {
        if (instance_ == null) return;
        SetUpRerource();
        instance_.URL.API = Config.Current.Urls.Api[(int)ServerEnv];
        instance_.URL.WEB = Config.Current.Urls.Web[(int)ServerEnv];
    }

    /// <summary>
    /// Computes the addresses of resources, master data and banners; their versions may have changed.
    /// </summary>
    public static void SetUpRerource() => instance_?.SetUpResources();

    /// <summary>Takes the addresses that the bootstrap service named.</summary>
    public static void ProjectManagerSet(string api, string web, string res)
    {
        if (instance_ == null) return;
        instance_.URL.API = api;
        instance_.URL.WEB = web;
        instance_.URL.RESOURCE_SERVER = res;
    }

    /// <summary>However the object ends, the next start makes a new one.</summary>
    protected override void OnDestroy()
    {
        if (instance_ == this) instance_ = null!;
    }

    void SetUpResources()
    {
        var servers = Config.Current.Urls.Resource;
        var development = servers[(int)ResourceEnvironment.S3_DEV];
        var server = RESOURCE_ENVIRONMENT switch
        {
            ResourceEnvironment.S3 => URL.RESOURCE_SERVER,
            // These two hold no tables or banners of their own.
            ResourceEnvironment.QUORV_DEV or ResourceEnvironment.LOCAL => development,
            _ => servers[(int)RESOURCE_ENVIRONMENT],
        };
        URL.RESOURCE = RESOURCE_ENVIRONMENT switch
        {
            ResourceEnvironment.LOCAL => null,
            ResourceEnvironment.QUORV_DEV => servers[(int)ResourceEnvironment.QUORV_DEV] + "/" + Qv.Define.RES_VERSION,
            _ => server + RESOURCE_DATA_FOLDER + Qv.Define.RES_VERSION,
        };
        URL.MASTER_DATA = RESOURCE_ENVIRONMENT == ResourceEnvironment.LOCAL
            ? Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(Resources.Root)) + MASTER_DATA_FOLDER
            : server + MASTER_DATA_FOLDER + MASTER_DATA + "/";
        URL.BANNER = server + "/" + BANNER_FOLDER;
    }

    /// <summary>
    /// The addresses; those of folders end in "/", the resource server and its current version don't.
    /// </summary>
    sealed class Url
    {
        public string API, WEB, RESOURCE_SERVER, MASTER_DATA, BANNER;
        public string? RESOURCE;
    }
}
