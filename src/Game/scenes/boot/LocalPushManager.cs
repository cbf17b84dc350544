/// <summary>At most one waiting notice of each kind, under the two switches of the options.</summary>
public static class LocalPushManager
{
    /// <summary>
    /// Kinds of notices: one for each brewing building, one for the last of them, one for full stamina.
    /// </summary>
    public enum LocalPush
    {
        Sake1,
        Sake2,
        Sake3,
        Sake4,
        SakeAll,
        Stamina,
        Max,
    }

    static readonly int[] SendId = [-1, -1, -1, -1, -1, -1];
    static bool is_create_;
    static bool enable_sake_;
    static bool enable_stamina_;

    public static void Create()
    {
        LocalNotification.CreateChannel("タヴェリンボックス", "タヴェリンボックスのローカルPUSH通知です");
        is_create_ = true;
    }

    /// <summary>Replaces the waiting notice of this kind. Nothing while its switch is off.</summary>
    public static void Send(string title, string body, int seconds, LocalPush kind)
    {
        if (!is_create_ || kind < 0 || kind >= LocalPush.Max) return;
        if (!(kind == LocalPush.Stamina ? enable_stamina_ : enable_sake_)) return;
        Cancel(kind);
        SendId[(int)kind] = LocalNotification.Send(title, body, seconds);
    }

    public static void CancelSake()
    {
        for (var kind = LocalPush.Sake1; kind <= LocalPush.SakeAll; kind++) Cancel(kind);
    }

    public static void CancelStamina() => Cancel(LocalPush.Stamina);

    public static void CancelAll()
    {
        if (is_create_) LocalNotification.CancelAll();
    }

    public static void ChangeSakeNotification(bool enable)
    {
        enable_sake_ = enable;
        if (!enable) CancelSake();
    }

    public static void ChangeStaminaNotification(bool enable)
    {
        enable_stamina_ = enable;
        if (!enable) CancelStamina();
    }

    static void Cancel(LocalPush kind)
    {
        if (!is_create_ || SendId[(int)kind] < 0) return;
        LocalNotification.Cancel(SendId[(int)kind]);
        SendId[(int)kind] = -1;
    }
}
