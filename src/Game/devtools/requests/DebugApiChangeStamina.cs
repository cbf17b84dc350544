/*
 * Sends a plain stamina number to debug_user/change_stamina but receives a
 * CommonStaminaResultData, so the reply's field is not the same type as the request's.
 */
namespace Network;

/// <summary>Changes the stamina.</summary>
public sealed class DebugApiChangeStamina : DebugApi<DebugApiChangeStamina.ResultData>
{
    public const string method = "debug_user/change_stamina";

    public DebugApiChangeStamina(int stamina) : base(method, new SendData { stamina = stamina }) { }

    [WireRecord] public sealed class SendData { public int stamina; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonStaminaResultData stamina; }
}
