namespace Network;

// The reply's envelope and what every result carries.
public partial class Api
{
    /// <summary>The envelope of a reply, the only part that is not enciphered.</summary>
    [WireRecord]
    public sealed class CommonResultData
    {
        public int result; // a ResultCode
        public string body;
        public CommonResultError error; // null on success
    }

    [WireRecord]
    public sealed class CommonResultError
    {
        public string code;
        public string message; // empty shows the game's own text
    }

    /// <summary>The base of every result: the challenges whose progress the operation changed.</summary>
    public abstract class ResultBodyBase
    {
        public CommonChallengeResultData[]? chals;
    }

    [WireRecord]
    public sealed class CommonChallengeResultData
    {
        public int cid;
        public int cnt;
        public bool fin;
    }
}
