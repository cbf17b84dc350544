using Engine;
using Network;

namespace IAP;

/// <summary>
/// The purchase flow: the store delivers a purchase, the server grants it, and only then is it confirmed to the store.
/// So one that is cut off anywhere comes again at the next login. Whoever waits for it calls <see cref="Update"/>.
/// </summary>
public static class InAppPurchase
{
    public enum State
    {
        NONE,
        PURCHASER_INIT,
        RESTORE,
        WAIT,
        ERROR_WINDOW,
        SCENE_CHANGE,
        SCENE_CHANGE_FADE,
        CANCEL,
        API_WAIT,
    }

    const float FadeTime = .5f;

    static State state_;
    static Popup.OneWindow? win1_;

    /// <summary>The report in flight; null as soon as its answer has been applied.</summary>
    static ApiPurchase? api_purchase_;
    static Purchaser.TransactionKey? last_transaction_;

    /// <summary>The store has answered and what was pending at the login is settled: purchases may start.</summary>
    public static bool IsReady { get; private set; }

    /// <summary>The last start-up, purchase or report has finished.</summary>
    public static bool Done { get; private set; }

    /// <summary>What finished last has granted a purchase.</summary>
    public static bool IsBuy { get; private set; }

    /// <summary>A delivered purchase waits for the server's answer.</summary>
    public static bool IsRestore => IsReady && state_ == State.API_WAIT;

    /// <summary>Name of the pack that was reported last since the login; "" for none.</summary>
    public static string Name => last_transaction_?.Item ?? "";

    /// <summary>What to tell the player when <see cref="IsBuy"/> is set.</summary>
    public static string Message => Name == ""
        ? MasterData.TextSystem[Id.SYSTEM_TEXT.CURRENCY_SHOP_RESTORE_MSG]
        : MasterData.TextSystem.Format(Id.SYSTEM_TEXT.CURRENCY_SHOP_RESULT, Name);

    /// <summary>Nothing is under way: a purchase can start, and a delivered one can be reported.</summary>
    internal static bool TakesReport => IsReady && state_ == State.WAIT;

    /// <summary>A purchase has started, and the store has neither delivered it nor told why not.</summary>
    internal static bool AwaitsStore => TakesReport && !Done;

    /// <summary>At each login.</summary>
    public static void Init()
    {
        Stop();
        state_ = State.PURCHASER_INIT;
    }

    /// <summary>The player's game ends; nothing is reported until the next login.</summary>
    public static void Stop()
    {
        if (api_purchase_?.Code == ResultCode.PURCHASE_ERROR) Purchaser.RefuseTransaction();
        if (api_purchase_ != null) WebUtility.Disconnect(api_purchase_);
        Purchaser.Delete();
        Purchaser.InitializeStart = Purchaser.InitializeFinish = false;
        IsReady = false;
        api_purchase_ = null;
        last_transaction_ = null;
        state_ = State.NONE;
    }

    /// <summary>
    /// Opens the store's sheet. False, and nothing happens, while an earlier purchase is not finished.
    /// </summary>
    public static bool Buy(string product_id)
    {
        if (!TakesReport) return false;
        Icon.Active = true;
        Done = IsBuy = false;
        Purchaser.Buy(product_id);
        return true;
    }

    public static void Update()
    {
        switch (state_)
        {
            case State.PURCHASER_INIT when !Purchaser.InitializeStart:
                Icon.Active = true;
                Purchaser.Init();
                break;
            case State.PURCHASER_INIT when Purchaser.InitializeFinish:
                Icon.Active = false;
                IsBuy = false;
                RestoreOrFinish();
                break;
            case State.RESTORE when api_purchase_ == null:
                IsBuy = true;
                RestoreOrFinish();
                break;
            case State.API_WAIT when api_purchase_ == null:
                Finish(bought: true);
                break;
            case State.CANCEL:
                Finish(bought: false);
                break;
            case State.ERROR_WINDOW when win1_!.Done:
                win1_ = null;
                state_ = State.SCENE_CHANGE;
                break;
            case State.SCENE_CHANGE:
                Qv.Fade.Out(FadeTime);
                state_ = State.SCENE_CHANGE_FADE;
                break;
            case State.SCENE_CHANGE_FADE when !Qv.Fade.Check:
                state_ = State.NONE;
                GameManager.LoadScene("Restart");
                break;
        }
    }

    public static void OnProcessPurchase(Purchaser.TransactionKey key)
    {
        if (!TakesReport) return;
        Icon.Active = false;
        last_transaction_ = key;
        Report(key, State.API_WAIT);
    }

    public static void OnPurchaseFailed(PurchaseFailure reason)
    {
        Icon.Active = false;
        if (reason is PurchaseFailure.UserCancelled or PurchaseFailure.DuplicateTransaction)
        {
            state_ = State.CANCEL;
            return;
        }
        win1_ = new(UserText.WEB_RETRY_ERROR_TEXT, UserText.WEB_API_ERROR_BTN2);
        state_ = State.ERROR_WINDOW;
    }

    static void RestoreOrFinish()
    {
        if (Purchaser.GetIncompleteTransaction() is { } key)
        {
            Report(key, State.RESTORE);
            return;
        }
        IsReady = true;
        Finish(IsBuy);
    }

    static void Report(Purchaser.TransactionKey key, State wait)
    {
        Done = IsBuy = false;
        api_purchase_ = new(key);
        state_ = wait;
        WebUtility.Connect(api_purchase_, _ => CompleteApiPurchase());
    }

    /// <summary>
    /// Applies the answer as soon as it is there, wherever the player is. It holds new totals, which would undo
    /// whatever the player spends meanwhile. Only the message waits for home or the shop.
    /// </summary>
    static void CompleteApiPurchase()
    {
        var result = api_purchase_!.Result;
        GameUtil.AddItemData(result.receive);
        UserData.Player.MonthPay = result.month_pay;
        // An order that the server knew already adds nothing, and the login's line-up has counted it.
        if (ScrollRewardList.Rows(result.receive).Exists(static row => row.Quantity != 0))
            ShopItem.Pack(Purchaser.IncompleteTransaction!.Id)?.AddBuyCount();
        Purchaser.CompleteTransaction();
        api_purchase_ = null;
    }

    static void Finish(bool bought)
    {
        Done = true;
        IsBuy = bought;
        state_ = State.WAIT;
    }
}
