/*
 * Builds one button per number inside a scroll area and keeps the chosen number in Value. Fit sets
 * how many rows count and sizes the area, Open places and shows it, and a click stores the number,
 * hides the list and runs the owner's action. Disp draws by hand from the positions of the scene
 * objects.
 */
using System.Numerics;
using Engine;

namespace QvUtil;

/// <summary>A list of numbers that hangs down below a field until one is chosen.</summary>
sealed class DateList
{
    /// <summary>Around the rows; the scroll bar takes as much of them at the right.</summary>
    const int Rim = 12;

    const int TextSize = 36;

    static readonly Qv.Text.Environment style_ = new(TextSize, 1, 0, 0, false);
    static readonly Qv.ColorEx ink_ = new(0x4A2B3AFF);

    readonly ScrollArea area_;
    readonly Vector2 row_;
    readonly int visibleRows_;
    readonly (int Number, Button Button)[] rows_;
    readonly Qv.Mask mask_ = new();

    /// <summary>The action runs after a choice.</summary>
    public DateList(SceneObject canvas, int[] numbers, Vector2 row, int visibleRows, Action chosen)
    {
        row_ = row;
        visibleRows_ = visibleRows;
        area_ = ScrollFrame.Build(new SceneObject("List", canvas));
        rows_ = Array.ConvertAll(numbers, number =>
        {
            var button = new SceneObject("Node", area_.Content) { Size = row }.Add<Button>();
            button.Text = number.ToString();
            button.Clicked += () =>
            {
                // A window above the list has the touch for itself.
                if (Popup.System.Active) return;
                // Value is set before the action runs, because the action may read it, as fitting
                // the days to a month does.
                Value = number;
                Close();
                chosen();
            };
            return (number, button);
        });
        Fit(numbers.Length);
        Close();
    }

    public int Value { get; set; }

    public bool IsOpen => area_.Object.Active;

    /// <summary>Offers only the first numbers; a value beyond them becomes the last one.</summary>
    public void Fit(int count)
    {
        // The content holds all offered rows, the window at most visibleRows_: 31 rows of 60 with
        // 8 visible give 1860 and 480.
        area_.Content!.Size = row_ with { Y = row_.Y * count };
        area_.Object.Size = row_ with { Y = row_.Y * Math.Min(visibleRows_, count) };
        ScrollFrame.PlaceBar(area_);
        for (var i = 0; i < rows_.Length; i++)
        {
            var place = rows_[i].Button.Object;
            place.Active = i < count;
            // Rows are centred on their position, from the top down: with 31 rows of 60, the first
            // lies at 900 and the last at -900.
            place.LocalPosition = new(0, area_.Content.Size.Y / 2 - row_.Y * (i + .5f), 0);
        }
        // With 31 chosen and a count of 28, index 30 is too high and Value becomes 28. A value not
        // in the list gives -1 and stays.
        if (Array.FindIndex(rows_, one => one.Number == Value) >= count) Value = rows_[count - 1].Number;
    }

    /// <summary>Below the point, with the value as its first row.</summary>
    public void Open(float x, float y)
    {
        area_.Object.LocalPosition = new(x, y - area_.Object.Size.Y / 2, 0);
        area_.Object.Active = true;
        // Without a match, Find returns a default pair whose Button is null.
        var chosen = Array.Find(rows_, one => one.Number == Value).Button;
        area_.Normalized = new(0, chosen == null ? 1 : area_.ScrollToCore(chosen.Object, 1));
    }

    public void Close() => area_.Object.Active = false;

    /// <summary>
    /// The rim counts too, so this matches the background that Disp draws.
    /// </summary>
    public bool Covers(float x, float y) =>
        IsOpen
        && MathF.Abs(x - area_.Object.Position.X) <= area_.Object.Size.X / 2 + Rim
        && MathF.Abs(y - area_.Object.Position.Y) <= area_.Object.Size.Y / 2 + Rim;

    public void Disp(Qv.Atlas atlas)
    {
        if (!IsOpen) return;
        var place = area_.Object.Position;
        var size = area_.Object.Size;
        Qv.Sprite.Disp(
            atlas[AtlasId.Title.PickList], place.X, place.Y, size.X + 2 * Rim, size.Y + 2 * Rim, Qv.Attribute.NORMAL);
        mask_.Start();
        mask_.Clear();
        mask_.Disp(Texture.White, place.X, place.Y, size.X, size.Y, false);
        foreach (var (number, button) in rows_)
        {
            var at = button.Object.Position;
            // Skips rows wholly outside the window; those partly inside are cut by the mask.
            if (!button.Object.Active || MathF.Abs(at.Y - place.Y) > (size.Y + row_.Y) / 2) continue;
            if (number == Value)
                Qv.Sprite.Disp(atlas[AtlasId.Title.PickRow], at.X, at.Y, row_.X, row_.Y, Qv.Attribute.NORMAL);
            Qv.Text.Disp(button.Text, at.X - Rim, at.Y, ink_, style_);
        }
        mask_.End();
        ScrollFrame.DispBar(area_.Bar);
    }
}
