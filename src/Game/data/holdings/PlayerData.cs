using Engine;
using Network;

/// <summary>The player's profile: level, box sizes, currencies and stamina.</summary>
public sealed partial class PlayerData
{
    public PlayerData() => recover_minutes_ = MasterData.Constants[Id.CONSTANTS.STAMINA_RECOVER_MINUTE];

    public PlayerData(PlayerData other) : this()
    {
        UserName = other.UserName;
        TavelinID = other.TavelinID;
        IntroText = other.IntroText;
        Lv = other.Lv;
        Exp = other.Exp;
        Age = other.Age;
        MonthPay = other.MonthPay;
        CharaHolderMax = other.CharaHolderMax;
        CardHolderMax = other.CardHolderMax;
        FoodHolderMax = other.FoodHolderMax;
        PresentHolderMax = other.PresentHolderMax;
        PayCurrency = other.PayCurrency;
        FreeCurrency = other.FreeCurrency;
        Credit = other.Credit;
        IsAdult = other.IsAdult;
        IsBirthday = other.IsBirthday;
        EcEnable = other.EcEnable;
        Stamina = other.Stamina;
        StaminaPayCount = other.StaminaPayCount;
    }

    /// <summary>The id that others may see.</summary>
    public string TavelinID { get; set; }

    public string UserName { get; set; } = "";
    public string IntroText { get; set; } = "";
    public bool IsAdult { get; set; }
    public bool IsBirthday { get; set; }

    /// <summary>Characters may offer the web shop of their brand.</summary>
    public bool EcEnable { get; set; }

    /// <summary>Summoned characters whose individual values are not final yet; null when there are none.</summary>
    public ApiLogin.RerollCharaData[]? Reroll { get; set; }

    /// <summary>The player goes on with that summon.</summary>
    public bool RerollOn { get; set; }

    public int Lv { get; set; } = 1;
    public int Exp { get; set; }
    public int CharaHolderMax { get; set; }
    public int CardHolderMax { get; set; }
    public int FoodHolderMax { get; set; }
    public int PresentHolderMax { get; set; } = 99;

    /// <summary>Premium currency, bought and given.</summary>
    public int PayCurrency { get; set; }
    public int FreeCurrency { get; set; }

    public int Credit { get; set; }
    public int UserTitleId { get; set; }
    public int Age { get; set; }

    /// <summary>Paid for premium currency this month.</summary>
    public int MonthPay { get; set; }

    public bool CharaExtensionMax => CharaHolderMax == MasterData.Constants[Id.CONSTANTS.MAX_CHARA_MAX];
    public bool CardExtensionMax => CardHolderMax == MasterData.Constants[Id.CONSTANTS.CARD_MAX_LIMIT];
    public bool FoodExtensionMax => FoodHolderMax == MasterData.Constants[Id.CONSTANTS.MAX_FOOD_MAX];
    public bool IsLvCap => Lv == MasterData.Constants[Id.CONSTANTS.USER_LEVEL_MAX];
    public string UserTitleText => "称号";

    /// <summary>What the player can spend; the display stops at a maximum.</summary>
    public int Currency => PayCurrency + FreeCurrency;
    public int DispCurrency => Math.Min(Currency, MasterData.Constants[Id.CONSTANTS.MAX_CURRENCY]);
    public int DispCredit => Math.Min(Credit, MasterData.Constants[Id.CONSTANTS.MAX_CREDIT]);

    /// <summary>The login: profile, login bonus, a battle to resume, options and stamina.</summary>
    public void SetData(ApiLogin.ResultData record)
    {
        UserName = record.name;
        TavelinID = record.tavelin_id;
        Preferences.Set("TavelinId", record.tavelin_id ?? "");
        Preferences.Set("InheritId", record.transfer ?? "");
        Lv = record.rank;
        Exp = record.exp;
        Credit = record.credit;
        CharaHolderMax = record.chara_max;
        CardHolderMax = record.card_max;
        FoodHolderMax = record.food_max;
        SetCurrency(record.currency);
        IsAdult = record.is_adult;
        IsBirthday = record.is_birthday;
        IntroText = record.text;
        EcEnable = record.ec_button;
        Age = record.age;
        MonthPay = record.month_pay;
        UserData.LoginBonus.SetData(record.login_bonus);
        UserData.Battle.SetData(record.battle);
        Reroll = record.reroll_charas;
        SaveLoad.Data.Option.SetData(record.option);
        SetStamina(record.stamina);
    }

    public void SetData(Api.CommonCreditResultData record) => Credit = record.qty;

    public void SetData(ApiBattleGetReward.ResultData? record)
    {
        if (record != null)
        {
            Lv = record.user_rank;
            Exp = record.user_exp;
        }
    }

    public void SetCurrency(Api.CommonCurrencyResultData? record)
    {
        if (record != null) SetCurrency(record.pay, record.free);
    }

    public void SetCurrency(int pay, int free)
    {
        PayCurrency = pay;
        FreeCurrency = free;
    }

    /// <summary>What was given goes first.</summary>
    public void ReduceCurrency(int amount)
    {
        FreeCurrency -= amount;
        if (FreeCurrency >= 0) return;
        PayCurrency = Math.Max(PayCurrency + FreeCurrency, 0);
        FreeCurrency = 0;
    }

    public void SetMoney(int credit) => Credit = credit;
    public void AddMoney(int amount) => Credit = GameCalc.AddCapped(Credit, amount);
    public void ReduceCredit(int amount) => Credit -= amount;

    /// <summary>Whether the player may still pay that much this month.</summary>
    public bool PayCheck(int price) => MasterData.PayLimit.CheckPay(Age, price + MonthPay);
}
