namespace Network;

/// <summary>Renames the player; the server may refuse the name.</summary>
public sealed class ApiUserNameChange : Api<ApiUserNameChange.ResultData>
{
    public const string method = "user/change_name";

    public ApiUserNameChange(string name) : base(method, new SendData { name = name }) { }

    [WireRecord] public sealed class SendData { public string name; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public bool success; }
}
