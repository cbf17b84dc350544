using Engine;

/// <summary>
/// Small services that all screens share; here the clock that follows the server, and touches anywhere.
/// </summary>
public static partial class GameUtil
{
    public enum Season
    {
        Spring,
        Summer,
        Autumn,
        Winter,
    }

    static float s_start_time;
    static DateTime s_server_time = Clock.Now;

    /// <summary>
    /// By how much the clock on the wall is ahead of universal time; it jumps where summer time begins and ends.
    /// </summary>
    public static TimeSpan TimeZone { get; private set; } = ReadTimeZone();

    /// <summary>
    /// The server's time. It runs on real time, sleep included; when the machine's clock is set,
    /// <see cref="CallApi.FollowClock"/> asks the server anew.
    /// </summary>
    public static DateTime NowTime => s_server_time.AddSeconds(Time.SinceStart - s_start_time);

    /// <summary>The next change of the game's day.</summary>
    public static DateTime DateUpdateTime
    {
        get
        {
            var now = NowTime;
            var today = now.Date.AddHours(MasterData.Constants[Id.CONSTANTS.DAY_START_TIME]);
            return now > today ? today.AddDays(1) : today;
        }
    }

    /// <summary>The finger tapped anywhere on the screen.</summary>
    public static bool DisplayTap => Qv.Touch.CheckTap(0, 0, Qv.Define.DISP_W, Qv.Define.DISP_H, 0);

    /// <summary>The finger drags, from anywhere on the screen.</summary>
    public static bool DisplayDrag => Qv.Touch.CheckDrag(0, 0, Qv.Define.DISP_W, Qv.Define.DISP_H, 0);

    public static void UpdateNowTime(DateTime time)
    {
        s_server_time = time;
        s_start_time = Time.SinceStart;
        TimeZone = ReadTimeZone();
    }

    static TimeSpan ReadTimeZone() => Clock.Now is var now ? now - now.ToUniversalTime() : default;

    /// <summary>A new hour has begun since that time.</summary>
    public static bool CheckHour(DateTime time) => NowTime > time.Date.AddHours(time.Hour + 1);

    public static Season GetSeason() => NowTime.Month switch
    {
        >= 3 and <= 5 => Season.Spring,
        >= 6 and <= 8 => Season.Summer,
        >= 9 and <= 11 => Season.Autumn,
        _ => Season.Winter,
    };

    /// <summary>
    /// Reads the server's "yyyy-MM-dd HH:mm:ss", also without leading zeros; any other text throws a
    /// <see cref="FormatException"/>.
    /// </summary>
    public static DateTime ToDateTime(string _date) =>
        DateTime.ParseExact(_date, "yyyy-M-d H:m:s", global::System.Globalization.CultureInfo.InvariantCulture);
}
