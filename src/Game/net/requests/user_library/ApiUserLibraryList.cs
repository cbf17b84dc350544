namespace Network;

/// <summary>Fetches the ids of everything ever owned, for the collection book.</summary>
public sealed class ApiUserLibraryList : Api<ApiUserLibraryList.ResultData>
{
    public const string method = "user_library/get_list";

    public ApiUserLibraryList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int[]? charas;
        public int[]? arms;
        public int[]? materials;
    }
}
