namespace Network;

/// <summary>Clears the "new" mark of items.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiItemNewFlagDown : Api<ApiItemNewFlagDown.ResultData>
{
    public const string method = "user_item/new_flag_down";

    public ApiItemNewFlagDown(long[] itemUids) : base(method, new SendData { item_uids = itemUids }) { }

    [WireRecord] public sealed class SendData { public long[] item_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
