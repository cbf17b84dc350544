using System.Numerics;
using Engine;

namespace QvUtil;

/// <summary>A list of numbers that hangs down below a field until one is chosen.</summary>
sealed class DateList
{
    /// <summary>Around the rows; the scroll bar takes as much of them at the right.</summary>
    const int Rim = 12;

    const int TextSize = 36;

    static readonly Qv.Text.Environment style = new(TextSize, 1, 0, 0, false);
    static readonly Qv.ColorEx ink = new(0x4A2B3AFF);

    readonly ScrollArea area;
    readonly Vector2 row;
    readonly int visibleRows;
    readonly (int Number, Button Button)[] rows;
    readonly Qv.Mask mask = new();

    /// <summary>The action runs after a choice.</summary>
    public DateList(SceneObject canvas, int[] numbers, Vector2 row, int visibleRows, Action chosen)
    {
        this.row = row;
        this.visibleRows = visibleRows;
        area = ScrollFrame.Build(new SceneObject("List", canvas));
        rows = Array.ConvertAll(numbers, number =>
        {
            var button = new SceneObject("Node", area.Content) { Size = row }.Add<Button>();
            button.Text = number.ToString();
            button.Clicked += () =>
            {
                // A window above the list has the touch for itself.
                if (Popup.System.Active) return;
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

    public bool IsOpen => area.Object.Active;

    /// <summary>Offers only the first numbers; a value beyond them becomes the last one.</summary>
    public void Fit(int count)
    {
        area.Content.Size = row with { Y = row.Y * count };
        area.Object.Size = row with { Y = row.Y * Math.Min(visibleRows, count) };
        ScrollFrame.PlaceBar(area);
        for (var i = 0; i < rows.Length; i++)
        {
            var place = rows[i].Button.Object;
            place.Active = i < count;
            place.LocalPosition = new(0, area.Content.Size.Y / 2 - row.Y * (i + .5f), 0);
        }
        if (Array.FindIndex(rows, one => one.Number == Value) >= count) Value = rows[count - 1].Number;
    }

    /// <summary>Below the point, with the value as its first row.</summary>
    public void Open(float x, float y)
    {
        area.Object.LocalPosition = new(x, y - area.Object.Size.Y / 2, 0);
        area.Object.Active = true;
        var chosen = Array.Find(rows, one => one.Number == Value).Button;
        area.Normalized = new(0, chosen == null ? 1 : area.ScrollToCore(chosen.Object, 1));
    }

    public void Close() => area.Object.Active = false;

    public bool Covers(float x, float y) =>
        IsOpen
        && MathF.Abs(x - area.Object.Position.X) <= area.Object.Size.X / 2 + Rim
        && MathF.Abs(y - area.Object.Position.Y) <= area.Object.Size.Y / 2 + Rim;

    public void Disp(Qv.Atlas atlas)
    {
        if (!IsOpen) return;
        var place = area.Object.Position;
        var size = area.Object.Size;
        Qv.Sprite.Disp(
            atlas[AtlasId.Title.PickList], place.X, place.Y, size.X + 2 * Rim, size.Y + 2 * Rim, Qv.Attribute.NORMAL);
        mask.Start();
        mask.Clear();
        mask.Disp(Texture.White, place.X, place.Y, size.X, size.Y, false);
        foreach (var (number, button) in rows)
        {
            var at = button.Object.Position;
            if (!button.Object.Active || MathF.Abs(at.Y - place.Y) > (size.Y + row.Y) / 2) continue;
            if (number == Value)
                Qv.Sprite.Disp(atlas[AtlasId.Title.PickRow], at.X, at.Y, row.X, row.Y, Qv.Attribute.NORMAL);
            Qv.Text.Disp(button.Text, at.X - Rim, at.Y, ink, style);
        }
        mask.End();
        ScrollFrame.DispBar(area.Bar);
    }
}
