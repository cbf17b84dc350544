/// <summary>Buys or drinks stamina. Not built yet, and says so.</summary>
public static class DialogStaminaRecover
{
    public static void StaticOpen(Action on_end, Qv.Layer layer) => PopupWrapper.OkWindow(Home.ToCome, on_end);
}
