/// <summary>Fills an experience gauge by so many units a frame, and begins it anew at each level.</summary>
public sealed class GaugeAdder(int add, int gauge_now, int gauge_length, int frame)
{
    int gauge_now_ = gauge_now;
    int now_, full_cnt_;

    public bool Done { get; private set; }

    /// <summary>The gauge became full in the last step.</summary>
    public bool IsLvUpTiming { get; private set; }

    /// <summary>Length of the present level; 0 at the highest, where nothing is added.</summary>
    public int GaugeLength { get; set; } = gauge_length;

    /// <summary>Hears how often the gauge has been full, and sets the next length.</summary>
    public Action<int>? OnGaugeFull { get; set; }

    /// <summary>Runs after each step.</summary>
    public Action? DispUpdate { get; set; }

    public float Rate => GaugeLength == 0 ? 0 : gauge_now_ / (float)GaugeLength;
    public int RestNum => Math.Max(GaugeLength - gauge_now_, 0);

    bool HasMore => now_ < add && GaugeLength > 0;

    public void UpdateMain()
    {
        if (Done) return;
        IsLvUpTiming = false;
        for (var i = 0; i < frame && HasMore; i++) CountOne();
        Done = !HasMore;
        DispUpdate?.Invoke();
    }

    public void Skip()
    {
        while (!Done) UpdateMain();
    }

    void CountOne()
    {
        now_++;
        if (++gauge_now_ < GaugeLength) return;
        gauge_now_ = 0;
        IsLvUpTiming = true;
        full_cnt_++;
        OnGaugeFull?.Invoke(full_cnt_);
    }
}
