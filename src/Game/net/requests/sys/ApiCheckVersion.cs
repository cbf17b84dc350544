namespace Network;

/// <summary>Asks for maintenance and for the versions of application, resources and master data.</summary>
public sealed class ApiCheckVersion : Api<ApiCheckVersion.ResultData>
{
    public const string method = "sys/check_version";

    public ApiCheckVersion() : base(method, new SendData { os = WebUtility.GetOs(), hash = UserData.UserID })
    {
        InfinityRetry = true;
    }

    [WireRecord]
    public sealed class SendData
    {
        public string os;
        public string hash;
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int check; // other than 0 during maintenance
        public string maintenance_msg;
        public string resver;
        public string pkgver;
        public string master_version;
    }
}
