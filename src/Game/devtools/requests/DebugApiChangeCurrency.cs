/*
 * Sends the two amounts separately to debug_user/change_currency, as pay and free, and receives
 * both sides together in one currency result; neither amount is checked here.
 */
namespace Network;

/// <summary>Changes the bought and the free premium currency.</summary>
public sealed class DebugApiChangeCurrency : DebugApi<DebugApiChangeCurrency.ResultData>
{
    public const string method = "debug_user/change_currency";

    public DebugApiChangeCurrency(int pay, int free) : base(method, new SendData { pay = pay, free = free }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int pay;
        public int free;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCurrencyResultData currency; }
}
