using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// What the lists of all screens share: a few lines of cells, made once, show any number of entries. Scrolling moves
/// lines and fills cells anew, and makes nothing.
/// </summary>
public abstract class ScrollListBase<TLine>(bool sideways) : Component where TLine : class, IScrollLine
{
    // From the object template.

    /// <summary>The template of a cell.</summary>
    public AeScrollElement Element;

    public Vector2 ElementSize;

    /// <summary>The most cells in a line.</summary>
    public int MaxRawNum = 1;

    /// <summary>The line objects: one for each line that can be in view.</summary>
    public List<SceneObject> LineObject = [];

    public ScrollArea ScrollRect;

    /// <summary>The gap between lines.</summary>
    public float Spacing;

    /// <summary>How much longer each line slides than the one before it, in seconds.</summary>
    protected const float MoveTime = .075f;

    ScrollLines<TLine>? core_;
    Qv.Position4? mask_area_;
    int count_ = 20;
    bool initialized_, enable_;

    /// <summary>The frame in which it was hidden.</summary>
    long hidden_ = -1;

    /// <summary>Cells were still loading when they should have been filled.</summary>
    bool waiting_;

    /// <summary>The list has been ready once. What a cell loads for its entry later holds up no refill.</summary>
    bool loaded_;

    ScrollLines<TLine> Core => core_ ??= new(ScrollRect, sideways);

    /// <summary>The cells exist and are loaded.</summary>
    public virtual bool Ready => initialized_;

    /// <summary>It is drawn: it shows, or was hidden when its screen began to go.</summary>
    protected bool IsSeen => enable_ && Object.Active || Qv.Presence.Keeps(hidden_);

    protected bool IsHidden => !enable_ || Core.Entrance != null;

    /// <summary>The lines in display order.</summary>
    protected List<TLine> Lines => Core.Lines;

    /// <summary>Line of the list that the first one of <see cref="Lines"/> shows; never below 0.</summary>
    protected int First => Core.First;

    /// <summary>Number of entries.</summary>
    public int CurrentItemNum
    {
        get => count_;
        set
        {
            count_ = value;
            Layout();
        }
    }

    /// <summary>Number of lines that the entries fill.</summary>
    public int CurrentColumnNum => (count_ - 1) / PerLine + 1;

    /// <summary>Entries in a line.</summary>
    protected virtual int PerLine => MaxRawNum;

    /// <summary>Free space before the first line, and behind the last one.</summary>
    protected virtual (float Before, float Behind) Padding => default;

    /// <summary>The visible rectangle; cells outside it are clipped.</summary>
    protected Qv.Position4 Area
    {
        get
        {
            if (mask_area_ is { } area) return area;
            var place = ScrollRect.Object.LocalPosition;
            var size = ScrollRect.Object.Size;
            return new(place.X - size.X / 2, place.Y - size.Y / 2, size.X, size.Y);
        }
    }

    protected abstract TLine MakeLine(SceneObject root, AeScrollElement[] cells);

    /// <summary>Shows an entry in a cell.</summary>
    protected abstract void Fill(TLine line, int cell, int index);

    /// <summary>Releases what a line has besides its cells.</summary>
    protected virtual void Release(TLine line) { }

    /// <summary>Releases what a kind of list has added.</summary>
    public virtual void TerminateDerived() { }

    /// <summary>The list's own logic, once a frame, by the owner.</summary>
    public virtual void MainUpdate() { }

    /// <summary>Scrolls back to the first entry.</summary>
    public void ResetScrollPosition()
    {
        Core.ToTop();
        ApplyData();
    }

    /// <summary>Scrolls to the entry, unless it can be seen already.</summary>
    public void Reveal(int index)
    {
        Core.Reveal(index / PerLine);
        ApplyData();
    }

    /// <summary>The first entry in view, to begin the view with after the list has been filled anew.</summary>
    public int FirstInView
    {
        get => First * PerLine;
        set
        {
            Core.ScrollTo(value / PerLine);
            ApplyData();
        }
    }

    /// <summary>Sets the list's rectangle to that of the layer.</summary>
    public void SetArea(Qv.AeLayer layer)
    {
        mask_area_ = new(layer.X, layer.Y, layer.W, layer.H);
        ScrollRect.Object.LocalPosition = new(layer.Centre(), ScrollRect.Object.LocalPosition.Z);
        Core.Fit(layer.W, layer.H);
    }

    /// <summary>Turns scrolling and the scroll bar on or off.</summary>
    public void ScrollEventSystem(bool active) => Core.Enable(active);

    /// <summary>Hides the list, which then doesn't follow its content either, or shows it again.</summary>
    public void SetAllListActive(bool active)
    {
        if (!active && !IsHidden) hidden_ = App.Frame;
        enable_ = active;
        if (!active) Core.Entrance = null;
        if (active) Core.Follow();
        ApplyData();
    }

    /// <summary>Fills every cell in view anew.</summary>
    public void ApplyData()
    {
        loaded_ |= Ready;
        waiting_ = !loaded_;
        // A hidden list may still fade, as it was.
        if (!enable_) return;
        for (var i = 0; i < Lines.Count; i++)
        {
            var line = Lines[i];
            var first = (First + i) * PerLine;
            line.Line.Active = first < count_;
            for (var cell = 0; cell < line.CellCount; cell++)
            {
                var seen = cell < PerLine && first + cell < count_;
                line[cell].Object.Active = line[cell].Ae.Visible = seen;
                if (seen && loaded_) Fill(line, cell, first + cell);
            }
        }
    }

    /// <summary>Draws the list, clipped to its place; once a frame, by the owner.</summary>
    public void Disp()
    {
        if (!IsSeen) return;
        if (waiting_ && Ready) ApplyData();
        if (!waiting_ || Core.Entrance == null) Core.Disp(Area);
    }

    protected override void OnDestroy() => End();

    /// <summary>Makes the cells, once.</summary>
    protected void Begin(Id.Ae id, Qv.Atlas atlas)
    {
        if (initialized_) return;
        initialized_ = enable_ = true;
        var camera = ScrollFrame.CameraOf(Object);
        foreach (var root in LineObject)
        {
            var cells = new AeScrollElement[MaxRawNum];
            for (var i = 0; i < cells.Length; i++)
            {
                cells[i] = Element.Copy(root);
                cells[i].Init(id, atlas, ElementSize, camera);
            }
            Lines.Add(MakeLine(root, cells));
        }
        ScrollRect.Changed += OnScroll;
        PlaceCells();
        Layout();
        ResetScrollPosition();
    }

    /// <summary>Releases the cells; the list can be initialised again.</summary>
    protected void End()
    {
        if (!initialized_) return;
        Core.Stop();
        foreach (var line in Lines)
        {
            Release(line);
            for (var i = 0; i < line.CellCount; i++) line[i].Object.Destroy();
        }
        Lines.Clear();
        TerminateDerived();
        ScrollRect.Changed -= OnScroll;
        initialized_ = false;
        loaded_ = false;
        enable_ = false;
        mask_area_ = null;
    }

    /// <summary>Puts the cells of a line side by side, in the middle of the list.</summary>
    protected void PlaceCells()
    {
        foreach (var line in Lines)
            for (var i = 0; i < line.CellCount; i++)
            {
                var place = i - (PerLine - 1) / 2f;
                line[i].Object.LocalPosition = sideways
                    ? new(0, -place * ElementSize.Y, 0)
                    : new(place * ElementSize.X, 0, 0);
            }
    }

    /// <summary>Lets the lines come in with that movement as soon as what they show is loaded.</summary>
    protected void Enter(Action move) => Core.Entrance = move;

    protected void Slide(float? from, float to, float seconds, float longer, Action<TLine>? done = null) =>
        Core.Slide(from, to, seconds, longer, done);

    void Layout()
    {
        Core.Span = (sideways ? ElementSize.X : ElementSize.Y) + Spacing;
        Core.Top = Padding.Before;
        Core.SetLength(Padding.Before + Core.Span * CurrentColumnNum + Padding.Behind);
        ApplyData();
    }

    void OnScroll(Vector2 _)
    {
        if (enable_ && Core.Follow()) ApplyData();
    }
}
