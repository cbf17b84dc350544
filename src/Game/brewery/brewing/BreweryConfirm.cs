/*
 * Puts a question about spending something to the player and runs the caller's action only after a
 * yes. Ask opens the dialog, UpdateUI records the refusal in IsCancel and closes, and the callback
 * of Ask reads IsCancel once the dialog has closed. Init sets the fixed texts and hides the second
 * row and the warning. A subclass then fills in its DispIn what it needs through ShowRow and
 * ShowWarning, with the headings from Captions.
 */
using QvUtil;
using Layers = AeId.DialogDeckOpen;

/// <summary>A question of the brewery with what it costs: up to two rows of what is held and what is spent.</summary>
public abstract class BreweryConfirm<T> : DialogBase<T> where T : BreweryConfirm<T>, new()
{
    static readonly (int Plate, int Icon, int Text, int Number)[] HeldCells =
    [
        (Layers.PossessionCreditPlate01, Layers.PossessionCreditIconPos01, Layers.PossessionCreditText01,
            Layers.PossessionCreditNum01),
        (Layers.PossessionCreditPlate02, Layers.PossessionCreditIconPos02, Layers.PossessionCreditText02,
            Layers.PossessionCreditNum02),
    ];

    static readonly (int Plate, int Icon, int Text, int Number)[] CostCells =
    [
        (Layers.ConsumptionCreditPlate01, Layers.ConsumptionCreditIconPos01, Layers.ConsumptionCreditText01,
            Layers.ConsumptionCreditNum01),
        (Layers.ConsumptionCreditPlate02, Layers.ConsumptionCreditIconPos02, Layers.ConsumptionCreditText02,
            Layers.ConsumptionCreditNum02),
    ];

    static readonly int[] WarningLayers =
        [Layers.WarningFrame, Layers.WarningFrameL, Layers.WarningFrameR, Layers.WarningText];

    public bool IsCancel { get; private set; }

    /// <summary>The captions of what is held and of what is spent.</summary>
    protected abstract (Id.SYSTEM_TEXT Held, Id.SYSTEM_TEXT Cost) Captions { get; }

    /// <summary>Opens the dialog; after "yes" the action runs when it has closed.</summary>
    public static void Ask(Action on_yes) => StaticOpen(() =>
    {
        // IsCancel still holds what UpdateUI wrote in the frame that closed the dialog.
        if (!Instance.IsCancel) on_yes();
    });

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.DialogDeckOpen, Id.Atlas.Dialog);
    }

    public override void Init()
    {
        ae_[Layers.YesButtonText].String = UserText.YES;
        ae_[Layers.NoButtonText].String = UserText.NO;
        Label(Layers.WarningText, Id.SYSTEM_TEXT.SAKE_BREWING_WARNING_TEXT);
        // Only the second row has to be hidden: ShowCell makes a plate visible when it writes it,
        // so a dialog with one kind of cost never touches row 1.
        ae_[HeldCells[1].Plate].Visible = false;
        ae_[CostCells[1].Plate].Visible = false;
        ShowWarning(false);
    }

    public override void UpdateUI()
    {
        // Written anew each frame, so an earlier refusal does not outlast the next opening. It is
        // tested before the yes button, so if both come in one frame the refusal wins.
        IsCancel = Cancelled(Layers.NoButton);
        if (IsCancel || Tapped(Layers.YesButton)) Close();
    }

    /// <summary>
    /// The row is 0 or 1, the index into both cell tables; one sprite serves both sides, as what is
    /// held and what is spent are the same thing.
    /// </summary>
    protected void ShowRow(int row, int sprite, int held, int cost)
    {
        ShowCell(HeldCells[row], Captions.Held, sprite, held);
        ShowCell(CostCells[row], Captions.Cost, sprite, cost);
    }

    protected void ShowWarning(bool visible) => ae_.SetVisible(WarningLayers, visible);

    void ShowCell((int Plate, int Icon, int Text, int Number) cell, Id.SYSTEM_TEXT caption, int sprite, int amount)
    {
        ae_[cell.Plate].Visible = true;
        ae_[cell.Icon].Texture = atlas_[sprite];
        ae_[cell.Number].String = amount.ToString();
        Label(cell.Text, caption);
    }
}
