/*
 * Asks with an empty body, so no single team can be picked; the reply holds the teams as one
 * array.
 */
namespace Network;

/// <summary>Fetches every team.</summary>
public sealed class ApiUserDeckList : Api<ApiUserDeckList.ResultData>
{
    public const string method = "user_deck/get_list";

    public ApiUserDeckList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonDeckResultData[] decks; }
}
