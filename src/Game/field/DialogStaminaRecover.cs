/// <summary>Buys or drinks stamina. Not built yet: opening it ends at once.</summary>
public static class DialogStaminaRecover
{
    public static void StaticOpen(Action on_end, Qv.Layer layer) => on_end?.Invoke();
}
