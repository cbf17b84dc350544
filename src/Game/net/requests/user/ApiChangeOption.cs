/*
 * Sends the whole option record to user/change_option, not a single changed setting; ApiLogin
 * returns the same record type in its option field.
 */
namespace Network;

/// <summary>Keeps the player's options on the server.</summary>
public sealed class ApiChangeOption : Api<ApiChangeOption.ResultData>
{
    public const string method = "user/change_option";

    public ApiChangeOption(CommonOptionApiData option) : base(method, new SendData { option = option }) { }

    [WireRecord] public sealed class SendData { public CommonOptionApiData option; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
