/*
 * Confirms the values of several characters in one request, whereas ApiIndividualValueReroll takes
 * a single character.
 */
namespace Network;

/// <summary>Makes the rolled individual values final.</summary>
public sealed class ApiIndividualValueFix : Api<ApiIndividualValueFix.ResultData>
{
    public const string method = "character_summon/individual_value_fix";

    public ApiIndividualValueFix(long[] charaUids) : base(method, new SendData { chara_uids = charaUids }) { }

    [WireRecord] public sealed class SendData { public long[] chara_uids; }

    /// <summary>
    /// No character records come back, only the inherited challenge progress.
    /// </summary>
    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
