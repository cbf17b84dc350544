/// <summary>Shows one window when the asset manager has failed somewhere; its button is the player's retry.</summary>
public static class ErrorMessage
{
    static Qv.Task? task_;
    static Popup.OneWindow? win_;

    public static void Init() => task_ = new(Update, Qv.Priority.QV_SCENE_MAIN);

    /// <summary>For the asset manager. What fails while the window is open is tried again with the rest.</summary>
    public static void Callback() => win_ ??= new(Text, UserText.WEB_NORMAL_ERROR_BTN) { Urgent = true };

    static string Text => UserText.Get(Qvam.Loader.Fault switch
    {
        { } fault when Engine.Storage.IsFull(fault) => Id.USER_TEXT.DISK_FULL,
        IOException or UnauthorizedAccessException => Id.USER_TEXT.FILES_UNWRITABLE,
        _ => Id.USER_TEXT.WEB_NORMAL_ERROR_TEXT,
    });

    public static void Update()
    {
        // A restart of the game drops its windows unanswered.
        if (win_ == null || !win_.Done && Popup.System.Active) return;
        win_ = null;
        Qvam.Loader.RetryError();
    }

    public static void OnDestroy()
    {
        task_?.Clear();
        task_ = null;
        win_ = null;
    }
}
