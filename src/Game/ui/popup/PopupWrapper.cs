using Popup;

/// <summary>Opens a window and runs the caller's action once, when it is done.</summary>
public static class PopupWrapper
{
    static readonly List<Qv.Task> list_ = [];

    public static void OkWindow(string text, Action? on_end)
    {
        var window = new OkWindow(text);
        Wait(() => window.Done, on_end);
    }

    public static void ErrorWindow(string text, Action? on_end)
    {
        var window = new OkWindow(text) { SeIn = Id.PkgSe.SE004_sys_error };
        Wait(() => window.Done, on_end);
    }

    public static void YesNoWindow(string text, Action? on_no, Action? on_yes, string? no = null, string? yes = null)
    {
        var window = new YesNoWindow(
            text, string.IsNullOrEmpty(no) ? UserText.NO : no, string.IsNullOrEmpty(yes) ? UserText.YES : yes);
        Wait(() => window.Done, () => (window.Result ? on_yes : on_no)?.Invoke());
    }

    /// <summary>
    /// Asks before a performance. Yes acts at once, and the window stays until the server has replied: the screen
    /// doesn't light up in between.
    /// </summary>
    public static void AskToPerform(string text, Action? on_no, Action on_yes)
    {
        var window = new YesNoWindow(text) { LeadsToPerformance = true };
        Wait(() => window.Done || window.Result, () => (window.Result ? on_yes : on_no)?.Invoke());
    }

    /// <summary>Opens a dialog on the stack.</summary>
    public static void GameDialog(IPopup ui, Action? on_end, Qv.Layer layer)
    {
        var dialog = new GameDialogPopup(ui, layer);
        Wait(() => dialog.Done, on_end);
    }

    /// <summary>Forgets all actions that wait; the windows stay.</summary>
    public static void Clear()
    {
        foreach (var task in list_) task.Clear();
        list_.Clear();
    }

    static void Wait(Func<bool> done, Action? on_end)
    {
        Qv.Task task = null!;
        task = new Qv.Task(() =>
        {
            if (!done()) return;
            task.Clear();
            list_.Remove(task);
            on_end?.Invoke();
        }, Qv.Priority.USER_POPUP_WRAPPER);
        list_.Add(task);
    }
}
