using Layers = AeId.DialogDeckOpen;

/// <summary>Asks whether to start brewing, for credit and sake souls.</summary>
public sealed class DialogSakeBrewConfirm : BreweryConfirm<DialogSakeBrewConfirm>
{
    /// <summary>Credit for one batch.</summary>
    public int Consumption { get; set; } = -1;

    /// <summary>How many batches.</summary>
    public int Num { get; set; } = -1;

    /// <summary>Until the last batch is finished.</summary>
    public TimeSpan Time { get; set; }

    /// <summary>A placed card has no effect.</summary>
    public bool Warning { get; set; }

    protected override (Id.SYSTEM_TEXT, Id.SYSTEM_TEXT) Captions =>
        (Id.SYSTEM_TEXT.COMMON_HAVE, Id.SYSTEM_TEXT.COMMON_CONSUME);

    public override void DispIn()
    {
        base.DispIn();
        Label(Layers.DeckNameText, Id.SYSTEM_TEXT.SAKE_BREWING_NUM_BTN, Num);
        Label(Layers.MainText, Id.SYSTEM_TEXT.SAKE_BREWING_START_CONFIRM);
        ShowRow(0, AtlasId.Dialog.CreditIcon, UserData.Player.DispCredit, Consumption * Num);
        ShowRow(1, AtlasId.Dialog.TavdamaIcon, UserData.Item.GetQuantity(BrewPlan.TavtamaId), Num);
        Label(Layers.TimeText, Num > 1 ? Id.SYSTEM_TEXT.SAKE_BREWING_TIME_ALL : Id.SYSTEM_TEXT.SAKE_BREWING_REST_TIME);
        ae_[Layers.TimeNum].Write(GameUtil.GetTimeText_HHmmss(Time));
        ShowWarning(Warning);
        ae_[Layers.BrewPicture].Visible = !Warning;
        ae_[Layers.OpenPicture].Visible = false;
        ae_[Layers.Ball].Visible = false;
    }

    public override void Clear()
    {
        Consumption = -1;
        Warning = false;
    }
}
