using Engine;

namespace QvUtil;

/// <summary>
/// The core of every list: a few lines of cells that follow the scrolled content, so that a list of any length needs
/// only the cells in view. The list itself fills the cells. Lines lie below each other, or side by side in a list that
/// scrolls sideways.
/// </summary>
public sealed class ScrollLines<T>(ScrollArea area, bool sideways = false) where T : class, IScrollLine
{
    readonly Qv.Mask mask_ = new();

    /// <summary>The coordinate along which the list scrolls, and which way the content goes for it.</summary>
    readonly int axis_ = sideways ? 0 : 1, way_ = sideways ? -1 : 1;

    /// <summary>
    /// From the beginning on. While the list scrolls, a line that leaves at one end comes back at the other: a cell
    /// keeps its entry as long as that is in view.
    /// </summary>
    public readonly List<T> Lines = [];

    /// <summary>
    /// The movement with which the lines come in as soon as their pictures are loaded. They aren't seen before.
    /// </summary>
    public Action? Entrance;

    /// <summary>From one line to the next.</summary>
    public float Span = 1;

    /// <summary>Free space before the first line.</summary>
    public float Top;

    /// <summary>Line of the list that the first one of <see cref="Lines"/> shows.</summary>
    public int First { get; private set; }

    /// <summary>How far the content has been pushed on; below 0 while it is pulled over its beginning.</summary>
    float Scrolled
    {
        get => (area.Content!.LocalPosition[axis_] - Start) * way_;
        set
        {
            var place = area.Content!.LocalPosition;
            place[axis_] = Start + value * way_;
            area.Content.LocalPosition = place;
        }
    }

    /// <summary>Where the content stands at its beginning.</summary>
    float Start => (area.Object.Size[axis_] - area.Content!.Size[axis_]) / 2 * way_;

    /// <summary>Gives the list its size on the screen; what is in view stays there.</summary>
    public void Fit(float w, float h)
    {
        var scrolled = Scrolled;
        area.Object.Size = new(w, h);
        area.Content!.Size = sideways ? new(area.Content!.Size.X, h) : new(w, area.Content!.Size.Y);
        if (area.Bar != null) ScrollFrame.PlaceBar(area);
        Scrolled = scrolled;
    }

    /// <summary>Sets the length of the content; what is in view stays there.</summary>
    public void SetLength(float length)
    {
        var scrolled = Scrolled;
        var size = area.Content!.Size;
        size[axis_] = length;
        area.Content.Size = size;
        Scrolled = scrolled;
        Place();
    }

    /// <summary>
    /// After the content has moved: true when other lines are in view and the cells have to be filled again.
    /// </summary>
    public bool Follow()
    {
        var line = Math.Max((int)((Scrolled - Top) / Span), 0);
        if (line == First) return false;
        for (var down = Math.Min(line - First, Lines.Count); down > 0; down--) Rotate(0, Lines.Count - 1);
        for (var up = Math.Min(First - line, Lines.Count); up > 0; up--) Rotate(Lines.Count - 1, 0);
        First = line;
        Place();
        return true;
    }

    /// <summary>Back to the beginning.</summary>
    public void ToTop()
    {
        area.StopMovement();
        Scrolled = First = 0;
        Place();
    }

    /// <summary>Puts a line at the beginning of the view, as far as the list goes on behind it.</summary>
    public void ScrollTo(int line)
    {
        area.StopMovement();
        var longest = Math.Max(area.Content!.Size[axis_] - area.Object.Size[axis_], 0);
        // With the first line comes the free space before it.
        Scrolled = line <= 0 ? 0 : Math.Min(Top + Span * line, longest);
        Follow();
    }

    /// <summary>Brings a line into the middle of the view, unless it can be seen already.</summary>
    public void Reveal(int line)
    {
        var view = area.Object.Size[axis_];
        var place = Top + Span * line;
        if (place < Scrolled || place + Span > Scrolled + view) ScrollTo(line - (int)(view / Span / 2));
    }

    /// <summary>Draws the cells, clipped to a box.</summary>
    public void Disp(in Qv.Position4 box, Action<float>? behind_line = null)
    {
        if (Entrance != null && IconUtil.IsLoading) return;
        Entrance?.Invoke();
        Entrance = null;
        // A covered list is still drawn but no longer updated, so this is where it learns that the touches are gone.
        area.Interactable = Qv.Touch.Enable;
        area.Bar?.Interactable = area.Interactable;
        // What has taken them holds the list still and hides its bar. Between two dialogs nobody may have them.
        if (area.Interactable || Qv.Touch.Taken) area.Enabled = area.Interactable;
        // Else a flung list glides on when the window has closed.
        if (!area.Enabled) area.StopMovement();
        mask_.Start();
        mask_.Clear();
        mask_.Disp(Texture.White, box, false);
        if (behind_line != null)
            foreach (var line in Lines) behind_line(line.Line.Position.Y);
        foreach (var line in Lines)
            for (var i = 0; i < line.CellCount; i++)
            {
                line[i].MainFunc?.Invoke();
                line[i].Disp();
            }
        mask_.End();
        if (area.Enabled) ScrollFrame.DispBar(area.Bar);
    }

    /// <summary>
    /// Slides every line sideways, between distances from its own place. Each takes a little longer than the one before
    /// it.
    /// </summary>
    /// <param name="from">Null for where the line is now.</param>
    public void Slide(float? from, float to, float seconds, float longer, Action<T>? done = null)
    {
        Entrance = null;
        for (var i = 0; i < Lines.Count; i++)
        {
            var line = Lines[i];
            var moved = line.Line;
            var home = sideways ? PlaceOf(i) : 0;
            Tween.Stop(moved);
            if (from is { } start) moved.LocalPosition = moved.LocalPosition with { X = home + start };
            Tween.MoveX(moved, moved, home + to, seconds, done == null ? null : () => done(line));
            seconds += longer;
        }
    }

    /// <summary>Lines that slide stay where they are.</summary>
    public void Stop()
    {
        foreach (var line in Lines) Tween.Stop(line.Line);
    }

    /// <summary>Scrolling and the bar, on or off.</summary>
    public void Enable(bool active)
    {
        if (sideways) area.Horizontal = active;
        else area.Vertical = active;
        if (area.Bar != null) area.Bar.Enabled = active;
    }

    void Rotate(int from, int to)
    {
        var line = Lines[from];
        Lines.RemoveAt(from);
        Lines.Insert(to, line);
    }

    void Place()
    {
        // A slide would end where the line stood before.
        if (sideways) Stop();
        for (var i = 0; i < Lines.Count; i++)
        {
            var line = Lines[i].Line;
            var place = line.LocalPosition;
            place[axis_] = PlaceOf(i);
            line.LocalPosition = place;
        }
    }

    float PlaceOf(int line) => (area.Content!.Size[axis_] / 2 - Top - Span * (First + line + .5f)) * way_;
}
