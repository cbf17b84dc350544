using System.Numerics;
using Engine;

namespace QvUtil;

/// <summary>Picks a date: a list each of years, months and days, of which one at a time is open.</summary>
public sealed class InputBirthday : Component
{
    public enum Part
    {
        Year,
        Month,
        Day,
    }

    /// <summary>Years offered at first lie this far back.</summary>
    const int LikelyAge = 20;

    /// <summary>Size of a row, and rows that are visible at most.</summary>
    public float Height = 60, Width = 140;
    public int Rows = 8;

    /// <summary>The year below the earliest one offered.</summary>
    public int YearMin = 1900;

    DateList[] lists;

    public int Year => this[Part.Year];

    public int Month => this[Part.Month];

    public int Day => this[Part.Day];

    public int this[Part part] => lists[(int)part].Value;

    /// <summary>A list is open.</summary>
    public bool Active => Array.Exists(lists, list => list.IsOpen);

    /// <summary>"yyyy-MM-dd".</summary>
    public string BirthdayStr => new DateTime(Year, Month, Day).ToString("yyyy-MM-dd");

    protected override void OnCreate()
    {
        Object.Add<Canvas>();
        var thisYear = GameUtil.NowTime.Year;
        int[][] numbers =
        [
            [.. Enumerable.Range(YearMin + 1, thisYear - YearMin).Reverse()],
            [.. Enumerable.Range(1, 12)],
            [.. Enumerable.Range(1, 31)],
        ];
        lists = Array.ConvertAll(numbers, rows => new DateList(Object, rows, new(Width, Height), Rows, FitDays));
        Reset();
    }

    /// <summary>Back to a likely date, with all lists closed.</summary>
    public void Reset()
    {
        Close();
        var today = GameUtil.NowTime;
        lists[0].Value = today.Year - LikelyAge;
        lists[1].Value = today.Month;
        lists[2].Value = today.Day;
        FitDays();
    }

    /// <summary>Whether an open list lies over that point.</summary>
    public bool Covers(float x, float y) => Array.Exists(lists, list => list.Covers(x, y));

    public bool IsOpen(Part part) => lists[(int)part].IsOpen;

    /// <summary>The list hangs down from that point and begins with the chosen row, if there is room below.</summary>
    public void Open(Part part, float x, float y)
    {
        Close();
        lists[(int)part].Open(x, y);
    }

    public void Close()
    {
        foreach (var list in lists) list.Close();
    }

    public void Disp(Qv.Atlas atlas)
    {
        foreach (var list in lists) list.Disp(atlas);
    }

    /// <summary>A month offers only the days that it has.</summary>
    void FitDays() => lists[(int)Part.Day].Fit(DateTime.DaysInMonth(Year, Month));
}
