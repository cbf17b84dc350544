namespace Network;

/// <summary>
/// Base of every request to the game server. Constructing one queues it, and it deals with its own failures: callers
/// see only success or their own error action.
/// </summary>
public abstract partial class Api
{
    public const int SUCCESS = (int)ResultCode.NORMAL;

    ResultBodyBase? res_base_;

    protected Api() : this(ServerSetting.ApiUrl) => AesType = AESManager.AESType.NORMAL;

    protected Api(string url)
    {
        URL = url;
        OnError = DefaultErrorFunc;
        System.SetApi(this);
    }

    /// <summary>Base address of the server; the latest constructed request sets it for all.</summary>
    public static string URL { get; private set; }

    /// <summary>The reply has been decoded and its challenge progress applied.</summary>
    public bool Done { get; private set; }

    /// <summary>The player gave up, or the game goes back to its start.</summary>
    public bool Error { get; private set; }

    /// <summary>What the last reply said; null before the first one, and when none came that can be read.</summary>
    public ResultCode? Code { get; private set; }

    /// <summary>Sends without the connection indicator.</summary>
    public bool IsAsync { get; set; }

    /// <summary>
    /// Runs when the player gives up after an error that the server named; unless a caller sets its own, the game
    /// starts anew.
    /// </summary>
    public Action? OnError { get; set; }

    /// <summary>Path of the operation below <see cref="URL"/>.</summary>
    protected string Method { get; init; }

    /// <summary>The encoded request record.</summary>
    protected byte[] Body { get; init; }

    protected AESManager.AESType AesType { get; init; }

    /// <summary>Repeats are not counted: the server sees every one as the first.</summary>
    protected bool InfinityRetry { get; init; }

    /// <summary>Called when the request reaches the head of the queue.</summary>
    public virtual void StartWebRequest() { }

    /// <summary>
    /// Decodes the deciphered reply; <see cref="InvalidDataException"/> when it holds no such record.
    /// </summary>
    public virtual void Finish(byte[] body) { }

    /// <summary>Hands over the decoded reply, whose challenge progress is applied for every request alike.</summary>
    protected void SetBodyBase(ResultBodyBase? body) => res_base_ = body;

    /// <summary>Sends a finished request once more.</summary>
    public void AsyncRetry()
    {
        Done = false;
        Error = false;
        state_ = State.INIT;
        System.SetApi(this);
    }
}
