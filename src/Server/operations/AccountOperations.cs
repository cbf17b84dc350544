using System.Globalization;
using System.Security.Cryptography;
using Formats;

namespace Server;

/// <summary>The player's account: made, entered, renamed.</summary>
public static class AccountOperations
{
    static readonly (Id.CONSTANTS Item, Id.CONSTANTS Amount)[] staminaItems =
    [
        (Id.CONSTANTS.STAMINA_RECOVER_SUPER_ITEM, Id.CONSTANTS.STAMINA_RECOVER_SUPER),
        (Id.CONSTANTS.STAMINA_RECOVER_HYPER_ITEM, Id.CONSTANTS.STAMINA_RECOVER_HYPER),
    ];

    [Operation(Caller = Caller.Anybody)]
    public static ApiCreate.ResultData Create(Turn turn, ApiCreate.SendData sent)
    {
        if (!Names.IsPlayer(sent.name) || !TryReadBirthday(sent.birthday, turn.Now, out var birthday))
            return new() { success = false, hash = "", tavelin_id = "" };
        var hash = NewSecret();
        var account = turn.Open(turn.Accounts.Add());
        account.Login = Accounts.KeyOf(hash);
        account.Name = sent.name;
        account.Birthday = birthday;
        NewAccount.Fill(turn, account);
        return new() { success = true, hash = hash, tavelin_id = PublicId(account) };
    }

    [Operation(Caller = Caller.Account)]
    public static ApiLogin.ResultData Login(Turn turn, ApiLogin.SendData sent)
    {
        if (sent.pkgver != Orders.Version) throw new Refusal(ResultCode.PACKAGE_VER);
        if (sent.resver != ResourceFolder.Version) throw new Refusal(ResultCode.RESOURCE_VER);
        var account = turn.Account;
        account.Session = NewSecret();
        var isFirstToday = Days.Login(turn);
        return new()
        {
            name = account.Name,
            tavelin_id = PublicId(account),
            rank = account.Rank,
            exp = account.Exp,
            credit = account.Credit,
            currency = Money.Record(account),
            chara_max = account.CharaMax,
            card_max = account.CardMax,
            food_max = account.FoodMax,
            text = "",
            battle = Battles.Report(account),
            login_bonus = Tutorial.Runs(account) ? [] : [.. Days.LoginBonuses(turn.Now)
                .Select(bonus => new CommonLoginBonusResultData
                {
                    lbid = bonus.id,
                    day = account.LoginBonusDays.GetValueOrDefault(bonus.id),
                    disp = isFirstToday,
                })],
            time = Rule.Text(turn.Now),
            session_id = account.Session,
            option = account.Option,
            reroll_charas = Rerolls.Open(account),
            age = Age(account, turn.Now),
            month_pay = account.MonthPay,
            stamina = Stamina.Record(account, turn.Now),
            transfer = account.Transfer?.Code ?? "",
        };
    }

    public static ApiUserNameChange.ResultData Rename(Turn turn, ApiUserNameChange.SendData sent)
    {
        var fits = Names.IsPlayer(sent.name);
        if (fits) turn.Account.Name = sent.name;
        return new() { success = fits };
    }

    public static ApiChangeOption.ResultData ChangeOption(Turn turn, ApiChangeOption.SendData sent)
    {
        var option = sent.option ?? throw new Refusal("option");
        option.bgm = Volume(option.bgm);
        option.se = Volume(option.se);
        option.voice = Volume(option.voice);
        turn.Account.Option = option;
        return new();

        static float Volume(float value) => float.IsNaN(value) ? 1 : Math.Clamp(value, 0, 1);
    }

    /// <summary>Only acknowledges: the game deletes its cache itself.</summary>
    [Operation(Caller = Caller.Account, Reads = true)]
    public static ApiDeleteCache.ResultData DeleteCache(Turn turn, ApiDeleteCache.SendData _) => new();

    /// <summary>Fills the stamina. Premium currency fills it up to the maximum, an item may go beyond.</summary>
    public static ApiStaminaRecover.ResultData RecoverStamina(Turn turn, ApiStaminaRecover.SendData sent)
    {
        var account = turn.Account;
        var now = turn.Now;
        var held = Stamina.Now(account, now);
        var most = Stamina.Max(account);
        // The game's clock is up to a second late, so it may show a point less than there is. Then nothing is charged,
        // and the reply only corrects the number.
        var unchanged = new ApiStaminaRecover.ResultData { stamina = Stamina.Record(account, now) };
        if (sent.item_uid == -1)
        {
            if (held >= most) return unchanged;
            var cheap = account.StaminaPaid < Rule.Constant(Id.CONSTANTS.STAMINA_DISCOUNT_COUNT);
            var currency = Money.Pay(
                account, Rule.Constant(cheap ? Id.CONSTANTS.STAMINA_DISCOUNT_PRICE : Id.CONSTANTS.STAMINA_PRICE));
            account.StaminaPaid++;
            Stamina.Set(account, most, now);
            return new() { stamina = Stamina.Record(account, now), currency = currency };
        }
        foreach (var (item, amount) in staminaItems)
        {
            if (account.Items.Find(stack => stack.uid == sent.item_uid)?.iid != Rule.Constant(item)) continue;
            if (held + Rule.Constant(amount) > Rule.Constant(Id.CONSTANTS.MAX_STAMINA_OVERFLOW)) return unchanged;
            var stack = Money.Take(account, sent.item_uid, Rule.Constant(item));
            Stamina.Set(account, held + Rule.Constant(amount), now);
            return new() { stamina = Stamina.Record(account, now), item = stack };
        }
        throw new Refusal("item");
    }

    /// <summary>A new account id or session id: 128 random bits.</summary>
    public static string NewSecret() => RandomNumberGenerator.GetHexString(32, true);

    /// <summary>
    /// The public id that players may share. It is unique, but doesn't show the order of the accounts.
    /// </summary>
    internal static string PublicId(Account account) =>
        (account.Number * 618_033_989 % 1_000_000_000).ToString("000000000");

    static bool TryReadBirthday(string? text, DateTime now, out DateTime? birthday)
    {
        birthday = null;
        if (string.IsNullOrEmpty(text)) return true;
        if (!DateTime.TryParseExact(text, "yyyy-MM-dd", null, DateTimeStyles.None, out var date)
            || date > now
            || date.Year < 1900)
            return false;
        birthday = date;
        return true;
    }

    /// <summary>The player's age; 0 without a birthday, which gives the lowest spending limit.</summary>
    internal static int Age(Account account, DateTime now)
    {
        if (account.Birthday is not { } birthday) return 0;
        var age = now.Year - birthday.Year;
        return now < birthday.AddYears(age) ? age - 1 : age;
    }
}
