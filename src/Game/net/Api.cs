namespace Network;

/// <summary>Base of every request to the game server: constructing one queues it, and it handles its own failures.</summary>
public abstract partial class Api
{
    public const int SUCCESS = 0;

    ResultBodyBase result;

    /// <summary>Base address of the server; the latest constructed request sets it for all.</summary>
    public static string URL { get; set; }

    /// <summary>The reply has been decoded and applied.</summary>
    public bool Done { get; protected set; }

    /// <summary>The player gave up, or the game goes back to its start.</summary>
    public bool Error { get; protected set; }

    /// <summary>Sends without the connection indicator.</summary>
    public bool IsAsync { get; set; }

    /// <summary>Runs when the player gives up after an error that the server named; by default the game starts anew.</summary>
    public Action OnError { get; set; }

    /// <summary>Path of the operation below <see cref="URL"/>.</summary>
    protected string Method { get; init; }

    /// <summary>The encoded request record.</summary>
    protected byte[] Body { get; init; }

    protected AESManager.AESType AesType { get; init; }

    /// <summary>Sends "retry" as 0 however often the request is repeated.</summary>
    protected bool InfinityRetry { get; init; }

    protected Api() : this(ServerSetting.ApiUrl) => AesType = AESManager.AESType.NORMAL;

    protected Api(string url)
    {
        URL = url;
        System.SetApi(this);
    }

    /// <summary>Hands over the decoded reply, whose challenge progress is applied for every request alike.</summary>
    protected void SetBodyBase(ResultBodyBase body) => result = body;

    /// <summary>Decodes the deciphered reply.</summary>
    public virtual void Finish(byte[] body) { }
}
