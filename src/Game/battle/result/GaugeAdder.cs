/// <summary>Fills an experience gauge by a number of units each frame, and begins it anew at each level.</summary>
public sealed class GaugeAdder(int add, int gauge_now, int gauge_length, int frame)
{
    int gauge_now_ = gauge_now;
    int now_, full_cnt_;

    public bool Done { get; private set; }

    /// <summary>Whether the gauge became full in the last step.</summary>
    public bool IsLvUpTiming { get; private set; }

    /// <summary>The length of the present level. It is 0 at the highest level, where nothing is added.</summary>
    public int GaugeLength { get; set; } = gauge_length;

    /// <summary>Called when the gauge is full, with the number of times so far. It sets the next length.</summary>
    public Action<int>? OnGaugeFull { get; set; }

    /// <summary>Called after each step.</summary>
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
