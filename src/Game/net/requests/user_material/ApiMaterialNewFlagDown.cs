namespace Network;

/// <summary>Clears the "new" mark of materials.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiMaterialNewFlagDown : Api<ApiMaterialNewFlagDown.ResultData>
{
    public const string method = "user_material/new_flag_down";

    public ApiMaterialNewFlagDown(long[] materialUids) : base(method, new SendData { material_uids = materialUids }) { }

    [WireRecord] public sealed class SendData { public long[] material_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
