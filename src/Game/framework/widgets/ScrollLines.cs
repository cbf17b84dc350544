using Engine;

namespace QvUtil;

/// <summary>The core of every vertical list: a few lines of cells that follow the scrolled content, so that a list of any length needs only the cells in view. The list itself fills the cells.</summary>
public sealed class ScrollLines<T>(ScrollArea area) where T : class, IScrollLine
{
    readonly Qv.Mask mask = new();

    /// <summary>From the top down. While the list scrolls, a line that leaves at one end comes back at the other: a cell keeps its entry as long as that is in view.</summary>
    public readonly List<T> Lines = [];

    /// <summary>From one line to the next.</summary>
    public float Span = 1;

    /// <summary>Free space above the first line.</summary>
    public float Top;

    /// <summary>Line of the list that the first one of <see cref="Lines"/> shows.</summary>
    public int First { get; private set; }

    /// <summary>How far the content has been pushed up; below 0 while it is pulled down over its end.</summary>
    float Scrolled
    {
        get => area.Content.LocalPosition.Y - (area.Object.Size.Y - area.Content.Size.Y) / 2;
        set => area.Content.LocalPosition = new(area.Content.LocalPosition.X, value + (area.Object.Size.Y - area.Content.Size.Y) / 2, 0);
    }

    /// <summary>Gives the list its size on the screen.</summary>
    public void Fit(float w, float h)
    {
        area.Object.Size = new(w, h);
        area.Content.Size = new(w, area.Content.Size.Y);
        if (area.Bar != null) ScrollFrame.PlaceBar(area);
        Scrolled = 0;
    }

    /// <summary>Sets the length of the content; what is in view stays there.</summary>
    public void SetHeight(float height)
    {
        var scrolled = Scrolled;
        area.Content.Size = new(area.Content.Size.X, height);
        Scrolled = scrolled;
        Place();
    }

    /// <summary>After the content has moved: true when other lines are in view and the cells have to be filled again.</summary>
    public bool Follow()
    {
        var line = Math.Max((int)(Scrolled / Span), 0);
        if (line == First) return false;
        for (var down = Math.Min(line - First, Lines.Count); down > 0; down--) Rotate(0, Lines.Count - 1);
        for (var up = Math.Min(First - line, Lines.Count); up > 0; up--) Rotate(Lines.Count - 1, 0);
        First = line;
        Place();
        return true;
    }

    public void ToTop()
    {
        area.StopMovement();
        Scrolled = First = 0;
        Place();
    }

    /// <summary>Draws the cells, clipped to a box.</summary>
    public void Disp(in Qv.Position4 box)
    {
        mask.Start();
        mask.Clear();
        mask.Disp(Texture.White, box, false);
        foreach (var line in Lines)
            for (var i = 0; i < line.CellCount; i++)
            {
                line[i].MainFunc?.Invoke();
                line[i].Disp();
            }
        mask.End();
        if (area.Bar != null) ScrollFrame.DispBar(area.Bar);
    }

    /// <summary>Slides every line sideways. Each takes a little longer than the one above it.</summary>
    public void Slide(float from, float to, float seconds, float longer, Action<T> done = null)
    {
        foreach (var line in Lines)
        {
            var moved = line.Line;
            Tween.Stop(moved);
            moved.LocalPosition = moved.LocalPosition with { X = from };
            Tween.MoveX(moved, moved, to, seconds, done == null ? null : () => done(line));
            seconds += longer;
        }
    }

    /// <summary>Scrolling and the bar, on or off.</summary>
    public void Enable(bool active)
    {
        area.Vertical = active;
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
        var y = area.Content.Size.Y / 2 - Top - Span * (First + .5f);
        foreach (var line in Lines)
        {
            line.Line.LocalPosition = line.Line.LocalPosition with { Y = y };
            y -= Span;
        }
    }
}
