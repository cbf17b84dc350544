/// <summary>A list whose cells are tapped, or held to see more.</summary>
public class ScrollViewVerticalIconBase : ScrollViewVerticalListBase
{
    public enum eTapState
    {
        None,
        Tap,
        LongTap,
    }

    /// <summary>Layers of a cell: the one that takes taps, and the one that carries the icon.</summary>
    public int TapLayerId, IconLayerId;

    /// <summary>What happened in the last scan, and to which entry; -1 for none.</summary>
    public eTapState TapState { get; private set; }

    public int Index { get; private set; } = -1;

    /// <summary>Looks for a tap on any cell, once a frame.</summary>
    public void CheckUpdate()
    {
        TapState = eTapState.None;
        Index = FindTouched();
    }

    protected override bool TakeTouch(Qv.AePlayer cell)
    {
        if (UIBase.Tapped(cell[TapLayerId].Tap)) TapState = eTapState.Tap;
        else if (cell[TapLayerId].LongTap) TapState = eTapState.LongTap;
        return TapState != eTapState.None;
    }
}
