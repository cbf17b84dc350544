namespace Network;

// The player's balances and state.
public partial class Api
{
    /// <summary>Premium currency: what was bought and what was given.</summary>
    [WireRecord]
    public sealed class CommonCurrencyResultData
    {
        public int pay;
        public int free;
        public CommonAddCurrencyResultData? add;
    }

    [WireRecord]
    public sealed class CommonAddCurrencyResultData
    {
        public int pay;
        public int free;
    }

    [WireRecord]
    public sealed class CommonCreditResultData
    {
        public int qty;
        public int add;
    }

    [WireRecord]
    public sealed class CommonStaminaResultData
    {
        public int stamina;
        public string recover; // when the next point comes
        public int recover_count; // recoveries paid for
        public int add;
    }

    [WireRecord]
    public sealed class CommonLoginBonusResultData
    {
        public int lbid;
        public int day;
        public bool disp;
    }

    [WireRecord]
    public sealed class CommonBoostResultData
    {
        public int bid;
        public string fin;
    }

    /// <summary>The player's options as the server keeps them.</summary>
    [WireRecord]
    public sealed class CommonOptionApiData
    {
        public float bgm, se, voice;
        public bool info_push, sake_push, stamina_push;
        public bool damage_disp, skill_effect, effect_disp;
    }
}
