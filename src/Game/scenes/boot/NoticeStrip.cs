using Engine;
using QvUtil;
using Layers = AeId.Notice;

/// <summary>
/// Shows the notices that the desktop does not take, one after the other for a moment each. They wait for a scene with a
/// place where they cover nothing.
/// </summary>
public static class NoticeStrip
{
    const float Stay = 5;

    static readonly Queue<(string Title, string Body)> notices_ = [];
    static Qv.Presence presence_ = new();
    static Qv.Task? task_;
    static Qv.Atlas? atlas_;
    static Qv.AePlayer? ae_;
    static float age_;

    /// <summary>Something lies over the scene, or is about to.</summary>
    static bool IsCovered => GameDialog.Active || Popup.System.Active || Script.Player.Active || LoaderScreen.IsDisp;

    public static void Init()
    {
        Delete();
        notices_.Clear();
        Notifications.Due -= Add;
        Notifications.Due += Add;
    }

    static void Add(string title, string body)
    {
        notices_.Enqueue((title, body));
        task_ ??= new(Update, Qv.Priority.USER_SCRIPT_EVENT_DISP);
    }

    static void Update()
    {
        var place = IsCovered ? null : (Qv.SceneManager.BaseScene as GameBaseScene)?.NoticePlace;
        if (ae_ == null && place == null) return;
        atlas_ ??= Loader.Atlas.LoadAsync(Id.Atlas.Notice);
        ae_ ??= Loader.AePlayer.LoadAsync(Id.Ae.Notice, atlas_);
        if (!ae_.Ready) return;
        if (!ae_.Active && place is { } free)
        {
            (ae_.X, ae_.Y) = (free.X, free.Y);
            ae_.Play();
            (ae_[Layers.Title].String, ae_[Layers.Body].String) = notices_.Peek();
            presence_.Come();
        }

        age_ += Time.UnscaledDelta;
        if (place == null || age_ > Stay) presence_.Go();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        using (presence_.Draw()) ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        if (presence_.IsGoing && !presence_.IsFading) End();
    }

    /// <summary>One that had to make way comes once more.</summary>
    static void End()
    {
        if (age_ > Stay) notices_.Dequeue();
        Delete();
        if (notices_.Count > 0) task_ = new(Update, Qv.Priority.USER_SCRIPT_EVENT_DISP);
    }

    static void Delete()
    {
        task_?.Clear();
        task_ = null;
        ae_.SafeDelete();
        atlas_.SafeDelete();
        ae_ = null;
        atlas_ = null;
        age_ = 0;
    }
}
