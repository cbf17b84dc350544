using Network;
using Buttons = AeId.SummonResultButton;
using Values = AeId.SummonResultStatus;

// The individual values are rolled again, for premium currency or for an item.
public sealed partial class DialogSummonResult
{
    public static int RerollItem => MasterData.Constants[Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM];

    /// <summary>The price of the next reroll; each one costs more, however the last was paid.</summary>
    public int RerollCurrency => MasterData.Constants[Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_COST_BASE] * (RerollCnt + 1);

    /// <summary>Shows the values, the price and what the player can pay with.</summary>
    void RerollSetup()
    {
        var dice = UserData.Item.GetQuantity(RerollItem);
        ae_status_[Values.StrengthNum].String = Chara.IdvStr.ToString();
        ae_status_[Values.VitalityNum].String = Chara.IdvVit.ToString();
        ae_status_[Values.TechnicNum].String = Chara.IdvTec.ToString();
        ae_status_[Values.MentalNum].String = Chara.IdvMen.ToString();
        ae_status_[Values.CurrencyRerollNum].String = RerollCurrency.ToString();
        ae_status_[Values.DiceRerollButton].Active = dice > 0;
        ae_status_[Values.DiceRerollButtonBlack].Visible = dice <= 0;
        ae_button_[Buttons.DiceNum].String = dice.ToString();
        ae_button_[Buttons.CurrencyNum].String = UserData.Player.DispCurrency.ToString();
    }

    void AskCurrencyReroll()
    {
        var question = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SUMMON_RESULT_REROLL_CURRENCY, RerollCurrency);
        PopupWrapper.YesNoWindow(question, null, () =>
        {
            if (UserData.Player.Currency < RerollCurrency) CurrencyShortage.Ask(RerollSetup);
            else Reroll(0);
        });
    }

    void AskItemReroll()
    {
        var question = MasterData.TextSystem.Format(
            Id.SYSTEM_TEXT.SUMMON_RESULT_REROLL_ITEM, MasterData.Item[RerollItem].name);
        PopupWrapper.YesNoWindow(question, null, () => Reroll(UserData.Item.GetByMasterId(RerollItem)!.UID));
    }

    /// <summary>Pays with that item stack, or with currency for 0.</summary>
    void Reroll(long item_uid)
    {
        if (UserData.Tutorial.FirstEnd)
        {
            var request = new ApiIndividualValueReroll(Chara.UID, item_uid);
            WebUtility.Connect(request, _ =>
                Rerolled(request.Result.chara, request.Result.item, request.Result.currency,
                    request.Result.reroll_count));
            return;
        }
        var guided = new ApiTutorialReroll(Chara.UID, item_uid);
        WebUtility.Connect(guided, _ =>
        {
            Rerolled(guided.Result.chara, guided.Result.item, guided.Result.currency, guided.Result.reroll_count);
            UserData.Tutorial.Complete((int)Id.TUTORIAL_FLAGS.INDIVIDUAL_VALUE_REROLL);
        });
    }

    void Rerolled(
        Api.CommonCharaResultData chara,
        Api.CommonItemResultData? item,
        Api.CommonCurrencyResultData? currency,
        int count)
    {
        UserData.Chara.SetData(chara);
        UserData.Item.SetData(item);
        UserData.Player.SetCurrency(currency);
        RerollCnt = count;
        ShowValues();
        RerollSetup();
    }
}
