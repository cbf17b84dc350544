/// <summary>The present box. Not built yet, and says so.</summary>
public static class DialogPresentBox
{
    public static void StaticOpen(Action on_end, Qv.Layer layer) => PopupWrapper.OkWindow(Home.ToCome, on_end);
}

/// <summary>The shop for premium currency. Not built yet, and says so.</summary>
public static class DialogCurrencyShop
{
    public static void StaticOpen(Action on_end, Qv.Layer layer) => PopupWrapper.OkWindow(Home.ToCome, on_end);
}
