/*
 * Starts a session through user/login in two stages. The constructor gathers versions and device
 * details for the body and sets the user id; Finish then reads the reply and sets the session id.
 * The account hash isn't a field of SendData, and the reply also carries the player's state, such
 * as currency, stamina, options and an unfinished battle.
 */
using Engine;

namespace Network;

/// <summary>Logs in; every later request carries the account and the session that the reply begins.</summary>
public sealed class ApiLogin : Api<ApiLogin.ResultData>
{
    public const string method = "user/login";

    public ApiLogin(string hash)
        : base(method, new SendData
        {
            resver = Qv.Define.RES_VERSION,
            pkgver = Qv.Define.VERSION,
            os = WebUtility.GetOs(),
            idfa = WebUtility.GetIdfa(),
            language = Device.Language,
        })
    {
        // Constructing the request already switches the user id, before anything is sent, so
        // create it only when a login is meant to follow.
        System.SetUserId(hash);
    }

    public override void Finish(byte[] body)
    {
        // The base call must come first, because Result is read on the next line and holds the
        // reply only once the body has been processed.
        base.Finish(body);
        System.SetSessionId(Result.session_id);
    }

    [WireRecord]
    public sealed class SendData
    {
        public string resver;
        public string pkgver;
        public string os;
        public string idfa;
        public int language;
    }

    /// <summary>The battle that was left unfinished.</summary>
    [WireRecord]
    public sealed class BattleRestartInfo
    {
        public long log_id;
        public long deck_uid;
        public int quest_id;
        public bool is_finith; // the server has its outcome already
        public bool first_reward;
        public CommonExtraRewardData[] ex_rewards;
    }

    /// <summary>A summoned character whose individual values are not final yet.</summary>
    [WireRecord]
    public sealed class RerollCharaData
    {
        public long uid;
        public int reroll_count;
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public string name;
        public string tavelin_id;
        public bool is_adult;
        public bool is_birthday;
        public int rank;
        public int exp;
        public int title_id;
        public long leader_user_chara_id;
        public long using_deck_uid;
        public int credit;
        public CommonCurrencyResultData? currency;
        public int chara_max;
        public int card_max;
        public int building_count;
        public int food_max;
        public string text;
        public BattleRestartInfo? battle; // null when none was left
        public CommonLoginBonusResultData[] login_bonus;
        public CommonLoginBonusResultData[] sp_login_bonus;
        public string time;
        public string session_id;
        public bool ec_button;
        public CommonBannerData[] banners;
        public CommonOptionApiData option;
        /// <summary>
        /// Can be null, unlike the login bonus arrays, so check it before looping over it.
        /// </summary>
        public RerollCharaData[]? reroll_charas;
        public bool birthday_registered;
        public int month_pay;
        public int age;
        public CommonStaminaResultData stamina;
        public string? transfer;
    }
}
