namespace Network;

// Goods received, presents, rewards and what the home screen announces.
public partial class Api
{
    /// <summary>Everything that an action gave or changed, by kind; kinds that it left alone are null.</summary>
    [WireRecord]
    public sealed class CommonReceiveResultData
    {
        public CommonCharaResultData[]? charas;
        public CommonArmResultData[]? arms;
        public CommonMaterialResultData[]? materials;
        public CommonSakeResultData[]? sakes;
        public CommonCurrencyResultData[]? currency;
        public CommonCreditResultData[]? credit;
        public CommonFoodResultData[]? foods;
        public CommonItemResultData[]? items;
        public CommonStoryPointResultData[]? story_points;
        public CommonLoginBonusResultData[]? sp_logins;
        public CommonBoostResultData[]? boosts;
        public CommonCardResultData[]? cards;
        public CommonStaminaResultData[]? stamina;
    }

    [WireRecord]
    public sealed class CommonPresentBoxResultData
    {
        public int uid;
        public bool rcvd;
        public string time; // when it was given; in the history, when it was received
        public string txt;
        public CommonRewardItemResultData? item;
    }

    [WireRecord]
    public sealed class CommonRewardItemResultData
    {
        public int type; // an Id.ITEM_TYPES
        public int iid;
        public int qty;
    }

    /// <summary>One of the extra rewards offered after a battle.</summary>
    [WireRecord]
    public sealed class CommonExtraRewardData
    {
        public long uid;
        public int rid;
        public bool rcvd;
    }

    [WireRecord] public sealed class CommonTickerResultData { public string text; }

    [WireRecord]
    public sealed class CommonBannerData
    {
        public int id;
        public string image_path;
        public string commit_oid; // changes with the picture
    }
}
