/// <summary>Picks the dish that a character is to wear. Not built yet: it is cancelled at once.</summary>
public sealed class DialogFoodsEquipSelect : DialogBase<DialogFoodsEquipSelect>
{
    /// <summary>Set before opening: who is to wear the dish.</summary>
    public long CharaUID { get; set; } = -1;

    /// <summary>The chosen dish; -1 for none.</summary>
    public long FoodUID { get; private set; } = -1;

    /// <summary>It was left by its back button.</summary>
    public bool Cancel { get; private set; } = true;

    public override bool Ready => true;

    public override void UpdateUI() => Close();
}
