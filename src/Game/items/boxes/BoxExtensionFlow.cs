/// <summary>Buys more room in one of the player's boxes with premium currency.</summary>
public abstract class BoxExtensionFlow : CommonFlow
{
    public enum State
    {
        None,
        Start,
        Exec,
    }

    readonly Id.SYSTEM_TEXT limit_text_, question_;
    readonly Id.CONSTANTS price_, step_, limit_;
    State state_ = State.Start;

    protected BoxExtensionFlow(
        Id.SYSTEM_TEXT limitText, Id.SYSTEM_TEXT question, Id.CONSTANTS price, Id.CONSTANTS step, Id.CONSTANTS limit)
    {
        limit_text_ = limitText;
        question_ = question;
        price_ = price;
        step_ = step;
        limit_ = limit;
    }

    protected abstract bool AtLimit { get; }

    protected abstract int Capacity { get; set; }

    int Price => MasterData.Constants[price_];

    public override void Update()
    {
        if (Done) return;
        var state = state_;
        state_ = State.None;
        if (state == State.Start) Ask();
        else if (state == State.Exec) Buy();
    }

    /// <summary>Sends the box's request, which ends in <see cref="Apply"/>.</summary>
    protected abstract void Send();

    protected void Apply(int capacity, Network.Api.CommonCurrencyResultData? currency)
    {
        Sound.Se.Play(Id.PkgSe.SE010_sys_shop_buy);
        Capacity = capacity;
        UserData.Player.SetCurrency(currency);
        Finish();
    }

    void Ask()
    {
        if (AtLimit)
        {
            PopupWrapper.ErrorWindow(MasterData.TextSystem[limit_text_], Finish);
            return;
        }

        // Asked even when the currency is short: the player learns the price first.
        var held = UserData.Player.Currency;
        var larger = Math.Min(Capacity + MasterData.Constants[step_], MasterData.Constants[limit_]);
        var question = MasterData.TextSystem.Format(question_, held, held - Price, Capacity, larger);
        PopupWrapper.YesNoWindow(question, on_no: Finish, on_yes: () => state_ = State.Exec);
    }

    void Buy()
    {
        if (UserData.Player.Currency < Price) CurrencyShortage.Ask(Finish);
        else Send();
    }

    void Finish() => Done = true;
}
