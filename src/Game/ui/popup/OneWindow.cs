namespace Popup;

/// <summary>A message with one button.</summary>
public class OneWindow : BaseWindow
{
    enum State
    {
        START,
        CREATE,
        IN,
        WAIT,
        MAIN,

        /// <summary>The answer has begun something that follows at once.</summary>
        HOLD,
        OUT,
        END,
    }

    static byte[] ae_one_, ae_two_;
    static Qv.Atlas? atlas_;

    protected readonly string text_;

    /// <summary>Of the only button, or of the left one.</summary>
    protected readonly string button_;

    State state_;
    Qv.AePlayer ae_;

    public OneWindow(string text, string button) : this(text, button, true) { }

    /// <summary>A window that is not queued is updated and drawn by its maker.</summary>
    private protected OneWindow(string text, string button, bool queued)
    {
        text_ = text;
        button_ = button;
        if (queued) System.StartWindow(this);
    }

    public string Text => text_;

    /// <summary>Null before it shows and after.</summary>
    internal Qv.AePlayer? Ae => ae_;

    /// <summary>The player can press its buttons.</summary>
    internal bool IsOpen => state_ == State.MAIN;

    protected static byte[] TwoButtons => ae_two_;

    /// <summary>The window's animation file.</summary>
    protected virtual byte[] File => ae_one_;

    /// <summary>What all windows look like.</summary>
    internal static void Init()
    {
        atlas_ = Loader.PkgAtlas.Load(Id.PkgAtlas.SysWindow);
        ae_one_ = Read(Id.PkgAe.SysWindow_02);
        ae_two_ = Read(Id.PkgAe.SysWindow_01);
    }

    /// <summary>Checked at once: a window that can't load would hold the game up without a word.</summary>
    static byte[] Read(Id.PkgAe id) => Engine.Resources.Require(Qvam.Loader.GetPath(id), bytes =>
    {
        Formats.AnimationFile.Read(bytes);
        return bytes;
    });

    internal static void Release()
    {
        atlas_?.Delete();
        atlas_ = null;
    }

    public sealed override void Update()
    {
        switch (state_)
        {
            case State.START:
                ae_ = Qv.AePlayer.CreateAsync(File, atlas_!, false);
                state_ = State.CREATE;
                break;
            case State.CREATE when ae_.Ready && CanShow:
                // A paused game doesn't stop it.
                ae_.UnscaleTime = true;
                PlaySe(SeIn);
                Play("In", 1);
                SetTexts(ae_);
                Receiver.Cover();
                state_ = State.IN;
                break;
            // A press ends the movement, and counts.
            case State.IN when Qv.Touch.Edge(0):
                Play("Loop", 0);
                state_ = State.MAIN;
                break;
            case State.IN when ae_.EndFrame:
                Play("Loop", 0);
                state_ = TryListen(ae_) ? State.MAIN : State.WAIT;
                break;
            case State.WAIT when TryListen(ae_):
                state_ = State.MAIN;
                break;
            case State.MAIN when Tap(ae_):
                if (Holds) state_ = State.HOLD;
                else Leave();
                break;
            // A window behind it may tell why no reply comes.
            case State.HOLD when !Network.System.Active || Next != null:
                Leave();
                break;
            case State.OUT when ae_.EndFrame:
                ae_.Delete();
                ae_ = null!;
                Done = true;
                state_ = State.END;
                break;
        }
    }

    public sealed override void Disp()
    {
        if (ae_ is not { Ready: true }) return;
        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    protected virtual bool CanShow => true;

    /// <summary>The window stays until the server has replied to the answer.</summary>
    protected virtual bool Holds => false;

    protected virtual void SetTexts(Qv.AePlayer ae)
    {
        SetMessage(ae[AeId.SysWindow_02.MainText]);
        ae[AeId.SysWindow_02.TextOk].String = button_;
    }

    /// <summary>Whole sentences need room between their lines.</summary>
    protected void SetMessage(Qv.AeLayer layer)
    {
        layer.String = text_;
        layer.Environment!.SpacingY = layer.Environment.FontSize * .4f;
    }

    /// <summary>
    /// Lets the button take touches, but not that of a finger that was down before the window was there. False while it
    /// has to wait for that.
    /// </summary>
    protected virtual bool TryListen(Qv.AePlayer ae)
    {
        var isFree = !Qv.Touch.IsDown(0);
        ae[AeId.SysWindow_02.ButtonOk].Active = isFree;
        return isFree;
    }

    /// <summary>Answers whether a button was pressed, and plays its effect.</summary>
    protected virtual bool Tap(Qv.AePlayer ae)
    {
        if (!ae[AeId.SysWindow_02.ButtonOk].Tap) return false;
        PlaySe(SeYes);
        return true;
    }

    void Leave()
    {
        PlaySe(SeOut);
        Play("Out", 1);
        state_ = State.OUT;
    }

    void Play(string marker, int count)
    {
        ae_.Play(marker);
        ae_.LoopCount = count;
    }
}
