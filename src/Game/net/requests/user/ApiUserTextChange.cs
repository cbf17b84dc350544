namespace Network;

/// <summary>Changes the player's profile text.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiUserTextChange : Api<ApiUserTextChange.ResultData>
{
    public const string method = "user/change_text";

    public ApiUserTextChange(string text) : base(method, new SendData { text = text }) { }

    [WireRecord] public sealed class SendData { public string text; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public bool success; }
}
