namespace QvUtil;

/// <summary>A set of numbered flags in words of 32 bits.</summary>
public sealed class Flag(int size)
{
    readonly int[] flag_ = new int[size / 32 + 1];

    public bool GetFlag(int n) => (flag_[n / 32] >> n % 32 & 1) != 0;

    public void SetFlag(int n, bool value)
    {
        if (value) flag_[n / 32] |= 1 << n % 32;
        else flag_[n / 32] &= ~(1 << n % 32);
    }

    /// <summary>Both ends included.</summary>
    public void SetFlag(int first, int last, bool value)
    {
        for (var n = first; n <= last; n++) SetFlag(n, value);
    }

    public void SetFlagAll(bool value) => Array.Fill(flag_, value ? -1 : 0);

    public bool CheckFlag(int n, bool value) => GetFlag(n) == value;

    /// <summary>Whether all from the first to the last have this value.</summary>
    public bool CheckFlag(int first, int last, bool value)
    {
        for (var n = first; n <= last; n++)
            if (GetFlag(n) != value) return false;
        return true;
    }

    /// <summary>32 flags at once.</summary>
    public int GetValue(int index) => flag_[index];

    public void SetValue(int value, int index) => flag_[index] = value;
}
