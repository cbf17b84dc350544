using System.Numerics;

namespace Engine;

/// <summary>A rectangle in the <see cref="CellGrid"/>; right and top are the first cells beyond it.</summary>
internal readonly record struct Cells(int Left, int Bottom, int Right, int Top)
{
    public int Count => (Right - Left) * (Top - Bottom);

    /// <summary>The columns of the rectangle as a set of bits.</summary>
    public ulong Row => Right <= Left ? 0 : ulong.MaxValue >> (CellGrid.MostColumns - (Right - Left)) << Left;

    /// <summary>The corners of the rectangle in pixels.</summary>
    public Vector2 Low => new Vector2(Left, Bottom) * CellGrid.Side;

    public Vector2 High => Vector2.Min(new Vector2(Right, Top) * CellGrid.Side, CellGrid.WindowSize);

    public bool AreAllIn(ReadOnlySpan<ulong> marks)
    {
        for (var row = Bottom; row < Top; row++)
            if ((Row & ~marks[row]) != 0) return false;
        return true;
    }

    /// <summary>
    /// Removes a rectangle of marked cells from the marks and returns it. It begins with the first run of marks in a
    /// row, and is extended upwards as far as all of its columns are marked.
    /// </summary>
    public bool TakeRectangle(Span<ulong> marks, out Cells taken)
    {
        taken = default;
        var skipped = marks[Bottom..Top].IndexOfAnyExcept(0UL);
        if (skipped < 0) return false;

        var bottom = Bottom + skipped;
        var left = BitOperations.TrailingZeroCount(marks[bottom]);
        var right = left + BitOperations.TrailingZeroCount(~(marks[bottom] >> left));
        var run = new Cells(left, bottom, right, bottom).Row;
        var top = bottom;
        while (top < Top && (marks[top] & run) == run) marks[top++] &= ~run;
        taken = new(left, bottom, right, top);
        return true;
    }
}
