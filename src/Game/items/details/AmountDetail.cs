/// <summary>Base of the popups of what is only counted: money, stamina, experience.</summary>
public abstract class AmountDetail<T>(Id.SYSTEM_TEXT name, Id.SYSTEM_TEXT text) : GoodsDetail<T>
    where T : AmountDetail<T>, new()
{
    public static void OpenDetail(Action? OnEnd, int qty = -1, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.Quantity = qty;
        StaticOpen(OnEnd, layer);
    }

    protected override void Fill()
    {
        DrawIcon();
        Describe(MasterData.TextSystem[name], MasterData.TextSystem[text]);
    }

    protected abstract void DrawIcon();
}
