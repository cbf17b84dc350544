namespace Network;

/// <summary>Asks the bootstrap service where the production servers are; the only request that goes there.</summary>
public sealed class ApiGetProjectUrl : Api<ApiGetProjectUrl.ResultData>
{
    public const string method = "api/get_project_url";

    public ApiGetProjectUrl()
        : base(ServerSetting.ProjectManagerUrl, method, new SendData
        {
            project = Qv.Define.PROJECT,
            version = Qv.Define.VERSION,
        })
    {
        AesType = AESManager.AESType.PROJECT_MANAGER;
        InfinityRetry = true;
    }

    [WireRecord]
    public sealed class SendData
    {
        public string project;
        public string version;
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int result; // 0 when the service is open
        public string api_url;
        public string web_url;
        public string resource_url;
    }
}
