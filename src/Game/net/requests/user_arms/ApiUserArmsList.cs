/*
 * Posts an empty body to user_arms/get_list and returns the arms in the record type that
 * ApiArmPowerUp returns for one.
 */
namespace Network;

/// <summary>Fetches every held stack of arms.</summary>
public sealed class ApiUserArmsList : Api<ApiUserArmsList.ResultData>
{
    public const string method = "user_arms/get_list";

    public ApiUserArmsList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonArmResultData[] arms; }
}
