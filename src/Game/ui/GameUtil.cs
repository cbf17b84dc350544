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

    /// <summary>Both clocks are corrected by less than this all the time.</summary>
    public static readonly TimeSpan ClockTolerance = TimeSpan.FromSeconds(5);

    const string TimeFormat = "yyyy-M-d H:m:s";

    static float s_start_time;
    static DateTime s_server_time = Clock.Now;

    /// <summary>What this machine's clock showed, in universal time, when the server last told its time.</summary>
    static DateTime s_machine_time = Clock.Now.ToUniversalTime();

    /// <summary>
    /// By how much the server's clock is ahead of the time that goes on evenly where summer time begins or ends, here
    /// or there.
    /// </summary>
    public static TimeSpan TimeZone { get; private set; }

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
        var machine = Clock.Now.ToUniversalTime();
        var jump = time - NowTime;
        // When both clocks were set, it is the same one: then the server's time has really gone on by so much.
        if (jump.Duration() >= ClockTolerance)
            jump -= machine - s_machine_time.AddSeconds(Time.SinceStart - s_start_time);
        TimeZone += jump;
        s_machine_time = machine;
        s_server_time = time;
        s_start_time = Time.SinceStart;
    }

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
        DateTime.ParseExact(_date, TimeFormat, global::System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// A time in a reply. One that can't be read, or counted with, is named in the log and gives null.
    /// </summary>
    public static DateTime? ReadTime(string? text)
    {
        var culture = global::System.Globalization.CultureInfo.InvariantCulture;
        if (DateTime.TryParseExact(text, TimeFormat, culture, default, out var time) && time.Year is > 1 and < 9999)
            return time;
        Engine.Log.Error($"the server names a time that can't be used: '{text}'");
        return null;
    }
}
