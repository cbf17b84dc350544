using Engine;

/// <summary>Small services that all screens share; here the clock that follows the server.</summary>
public static partial class GameUtil
{
    static float s_start_time;
    static DateTime s_server_time = Clock.Now;

    /// <summary>The server's time. It runs on real time, whatever the machine's clock does.</summary>
    public static DateTime NowTime => s_server_time.AddSeconds(Time.SinceStart - s_start_time);

    public static void UpdateNowTime(DateTime time)
    {
        s_server_time = time;
        s_start_time = Time.SinceStart;
    }

    /// <summary>Reads the server's "yyyy-MM-dd HH:mm:ss"; any other text throws a <see cref="FormatException"/>.</summary>
    public static DateTime ToDateTime(string _date) =>
        DateTime.ParseExact(_date, "yyyy-MM-dd HH:mm:ss", global::System.Globalization.CultureInfo.InvariantCulture);
}
