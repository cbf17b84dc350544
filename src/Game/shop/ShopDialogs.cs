/// <summary>The present box. Not built yet: opening it ends at once.</summary>
public static class DialogPresentBox
{
    public static void StaticOpen(Action on_end, Qv.Layer layer) => on_end?.Invoke();
}

/// <summary>The shop for premium currency. Not built yet: opening it ends at once.</summary>
public static class DialogCurrencyShop
{
    public static void StaticOpen(Action on_end, Qv.Layer layer) => on_end?.Invoke();
}
