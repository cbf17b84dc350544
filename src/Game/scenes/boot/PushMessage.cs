/// <summary>News that the operator sends to players who want them.</summary>
public static class PushMessage
{
    /// <summary>Follows the switch in the options.</summary>
    public static void Start()
    {
        OptionData.InfoNotificationChanged -= ChangePushNotification;
        OptionData.InfoNotificationChanged += ChangePushNotification;
    }

    public static void ChangePushNotification(bool enable) =>
        AnalyticsUtil.SetProperty("PushNotification", enable ? "true" : "false");
}
