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
        Index = -1;
        if (!Area.CheckHit(Qv.Touch.X(0), Qv.Touch.Y(0))) return;
        for (var line = 0; line < LineList.Count; line++)
            for (var cell = 0; cell < DispLineItemNum; cell++)
            {
                TapState = Touched(LineList[line].ItemList[cell].AeElement.Ae);
                if (TapState == eTapState.None) continue;
                Index = cell + DispLineItemNum * (line + CurrentLineIndex);
                return;
            }
    }

    eTapState Touched(Qv.AePlayer ae)
    {
        if (ae is not { Active: true, Visible: true }) return eTapState.None;
        if (!ae[TapLayerId].Tap) return ae[TapLayerId].LongTap ? eTapState.LongTap : eTapState.None;
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide, 1, false, 0, 128);
        return eTapState.Tap;
    }
}
