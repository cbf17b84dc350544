namespace Popup;

/// <summary>A message with two buttons.</summary>
public class TwoWindow : OneWindow
{
    protected readonly string button2_;

    public TwoWindow(string text, string button1, string button2) : this(text, button1, button2, true) { }

    internal TwoWindow(string text, string button1, string button2, bool queued) : base(text, button1, queued) =>
        button2_ = button2;

    /// <summary>True when the right button closed the window.</summary>
    public bool Result { get; protected set; }

    /// <summary>
    /// The right button begins a performance: the window darkens the screen until that does.
    /// </summary>
    public bool LeadsToPerformance { get; init; }

    protected override bool Holds => LeadsToPerformance && Result;

    protected override byte[] File => TwoButtons;

    /// <summary>Not under a finger.</summary>
    protected override bool CanShow => !Qv.Touch.IsDown(0);

    protected override void SetTexts(Qv.AePlayer ae)
    {
        SetMessage(ae[AeId.SysWindow_01.MainText]);
        ae[AeId.SysWindow_01.TextNo].String = button_;
        ae[AeId.SysWindow_01.TextYes].String = button2_;
    }

    protected override bool TryListen(Qv.AePlayer ae) => true;

    protected override bool Tap(Qv.AePlayer ae)
    {
        // Should both report a tap, the harmless one counts.
        var no = ae[AeId.SysWindow_01.ButtonNo].Tap;
        if (!no && !ae[AeId.SysWindow_01.ButtonYes].Tap) return false;
        Result = !no;
        PlaySe(no ? SeNo : SeYes);
        return true;
    }
}
