/*
 * Sends an empty body to debug_chara/all_chara_create; neither ids nor a rarity are passed, and
 * the characters come back as an array in ResultData.
 */
namespace Network;

/// <summary>Creates every character.</summary>
public sealed class DebugApiAllCharaCreate : DebugApi<DebugApiAllCharaCreate.ResultData>
{
    public const string method = "debug_chara/all_chara_create";

    public DebugApiAllCharaCreate() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCharaResultData[] charas; }
}
