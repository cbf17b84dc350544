// What screens write: times that are left, skills, and how wide a text is.
public static partial class GameUtil
{
    static readonly char[] s_time_text_ = new char[32];

    // The texts of countdowns are meant for AeLayer.Write: they are no strings, and each lasts until the next one is
    // asked for. A time that has just run out reads 0, not less.

    /// <summary>Hours may be more than 24.</summary>
    public static ReadOnlySpan<char> GetTimeText_HHmmss(TimeSpan ts) =>
        TimeText((int)Left(ts).TotalHours, Left(ts).Minutes, Left(ts).Seconds);

    /// <summary>One minute more than is left in whole ones, so that the last seconds don't read 00:00.</summary>
    public static ReadOnlySpan<char> GetTimeText_HHmm(TimeSpan ts)
    {
        var next = Left(ts) + TimeSpan.FromMinutes(1);
        return TimeText((int)next.TotalHours, next.Minutes);
    }

    /// <summary>Without the hours.</summary>
    public static ReadOnlySpan<char> GetTimeText_mmss(TimeSpan ts) => TimeText(Left(ts).Minutes, Left(ts).Seconds);

    /// <summary>Numbers of at least two digits, with colons between them.</summary>
    public static ReadOnlySpan<char> TimeText(params ReadOnlySpan<int> numbers)
    {
        var length = 0;
        foreach (var number in numbers)
        {
            if (length > 0) s_time_text_[length++] = ':';
            number.TryFormat(s_time_text_.AsSpan(length), out var digits, "00");
            length += digits;
        }
        return s_time_text_.AsSpan(0, length);
    }

    /// <summary>Days, or else hours, or else minutes.</summary>
    public static string GetRemainTime(TimeSpan ts) => ts.Days > 0
        ? Text(Id.SYSTEM_TEXT.COMMON_REMAIN_DAY, ts.Days)
        : HoursOrMinutes(ts, Id.SYSTEM_TEXT.COMMON_REMAIN_HOUR, Id.SYSTEM_TEXT.COMMON_REMAIN_MINUTE);

    /// <summary>Hours, or else minutes, of something that takes less than a day.</summary>
    public static string GetRemainTimeRecover(TimeSpan ts) =>
        HoursOrMinutes(ts, Id.SYSTEM_TEXT.FIELD_EVENT_RECOVER_TIME_HOUR, Id.SYSTEM_TEXT.FIELD_EVENT_RECOVER_TIME_MIN);

    /// <summary>Cuts a name that is too long and adds a mark that it was.</summary>
    public static string NameOmitted(string name, int length, string add) =>
        name.Length > length ? name[..Math.Max(0, length - 1)] + add : name;

    /// <summary>Width of a text as it is drawn; its colour escapes have none.</summary>
    public static float GetTextSizeW(string str, int font_size)
    {
        var font = Qv.Text.Font;
        font.Request(str, font_size);
        var width = 0f;
        for (var i = 0; i < str.Length; i++)
        {
            if (str[i] != '#')
            {
                font.TryGet(str[i], font_size, out var glyph);
                width += glyph.Advance;
                continue;
            }
            // "#RRGGBB", or "#r" for the colour before it.
            var end = Math.Min(i + 6, str.Length - 1);
            while (i < end && str[++i] != 'r') { }
        }
        return width;
    }

    /// <summary>What the unique skill of a held character does at its level.</summary>
    public static string GetUniqueSkillText(long chara_uid) => GetUniqueSkillText(UserData.Chara[chara_uid]);

    /// <summary>The same for any character; "" when the table lacks the skill's level.</summary>
    public static string GetUniqueSkillText(CharaData chara)
    {
        var skill = chara.UniqueSkill;
        var param = MasterData.UniqueSkillParam[chara.UniqueSkillId, chara.UniqueSkillLv];
        if (param == null) return "";
        float[] factors = [param.mag1, param.mag2, param.mag3];
        return string.Format(skill.text,
        [
            .. factors.Select(factor => factor.ToString("F1")),
            .. factors.Select(factor => (object)(int)MathF.Floor(factor * chara.SkillPower)),
            Buff(skill.opt1, skill.param1), Buff(skill.opt2, skill.param2), Buff(skill.opt3, skill.param3),
        ]);

        static object Buff(Id.SKILL_TYPE type, int id) => type == Id.SKILL_TYPE.BUFF ? MasterData.Buff[id].opt1 : 0;
    }

    /// <summary>Opens the page for questions to the operator, which names the player.</summary>
    public static void OpenInquery() =>
        OpenPage(Id.USER_TEXT.INQUIRY_URL,
            $"?qvid={Uri.EscapeDataString(Engine.Preferences.Get("TavelinId") ?? "")}&game_title=タヴェリンボックス");

    /// <summary>Opens a page outside the game. The text is its address, or its name on the game's own server.</summary>
    public static void OpenPage(Id.USER_TEXT page, string query = "") =>
        Engine.Device.OpenPage((UserText.Get(page) is var address && address.Contains("://", StringComparison.Ordinal)
            ? address
            : ServerSetting.WebUrl + address) + query);

    static TimeSpan Left(TimeSpan ts) => ts > TimeSpan.Zero ? ts : TimeSpan.Zero;

    static string HoursOrMinutes(TimeSpan ts, Id.SYSTEM_TEXT hours, Id.SYSTEM_TEXT minutes) =>
        ts.Hours > 0 ? Text(hours, ts.Hours) : Text(minutes, Math.Max(ts.Minutes, 1));

    static string Text(Id.SYSTEM_TEXT id, int number) => MasterData.TextSystem.Format(id, number);
}
