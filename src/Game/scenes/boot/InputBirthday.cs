using System.Numerics;
using Engine;

namespace QvUtil;

/// <summary>Picks a date: a list each of years, months and days, of which one at a time is open.</summary>
public sealed class InputBirthday : Component
{
    /// <summary>Years offered at first lie this far back.</summary>
    const int LikelyAge = 20;

    /// <summary>Size of a row, and rows that are visible at most.</summary>
    public float Height = 60, Width = 140;
    public int Rows = 8;

    /// <summary>The year below the earliest one offered.</summary>
    public int YearMin = 1900;

    DateList years_, months_, days_;
    DateList[] lists_;

    public int Year => years_.Value;

    public int Month => months_.Value;

    public int Day => days_.Value;

    /// <summary>A list is open.</summary>
    public bool Active => YearActive || MonthActive || DayActive;

    /// <summary>The list of the years is open.</summary>
    public bool YearActive => years_.IsOpen;

    public bool MonthActive => months_.IsOpen;

    public bool DayActive => days_.IsOpen;

    /// <summary>"yyyy-MM-dd".</summary>
    public string BirthdayStr => new DateTime(Year, Month, Day).ToString("yyyy-MM-dd");

    protected override void OnCreate()
    {
        Object.Add<Canvas>();
        var thisYear = GameUtil.NowTime.Year;
        years_ = List(Enumerable.Range(YearMin + 1, thisYear - YearMin).Reverse());
        months_ = List(Enumerable.Range(1, 12));
        days_ = List(Enumerable.Range(1, 31));
        lists_ = [years_, months_, days_];
        Reset();

        DateList List(IEnumerable<int> numbers) => new(Object, [.. numbers], new(Width, Height), Rows, FitDays);
    }

    /// <summary>Back to a likely date, with all lists closed.</summary>
    public void Reset()
    {
        Close();
        var today = GameUtil.NowTime;
        years_.Value = today.Year - LikelyAge;
        months_.Value = today.Month;
        days_.Value = today.Day;
        FitDays();
    }

    /// <summary>Whether an open list lies over that point.</summary>
    public bool Covers(float x, float y) => Array.Exists(lists_, list => list.Covers(x, y));

    /// <summary>The list hangs down from that point and begins with the chosen row, if there is room below.</summary>
    public void OpenYear(float x, float y) => Open(years_, x, y);

    public void OpenMonth(float x, float y) => Open(months_, x, y);

    public void OpenDay(float x, float y) => Open(days_, x, y);

    public void Close()
    {
        foreach (var list in lists_) list.Close();
    }

    public void Disp(Qv.Atlas atlas)
    {
        foreach (var list in lists_) list.Disp(atlas);
    }

    void Open(DateList list, float x, float y)
    {
        Close();
        list.Open(x, y);
    }

    /// <summary>A month offers only the days that it has.</summary>
    void FitDays() => days_.Fit(DateTime.DaysInMonth(Year, Month));
}
