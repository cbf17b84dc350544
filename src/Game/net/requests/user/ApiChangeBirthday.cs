namespace Network;

/// <summary>Changes the player's birthday.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiChangeBirthday : Api<ApiChangeBirthday.ResultData>
{
    public const string method = "user/change_birthday";

    public ApiChangeBirthday(string birthday) : base(method, new SendData { birthday = birthday }) { }

    [WireRecord] public sealed class SendData { public string birthday; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public int age; }
}
