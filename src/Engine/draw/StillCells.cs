namespace Engine;

/// <summary>
/// Keeps a copy of those cells of the window in which nothing moves, and copies them into the next frames instead of
/// drawing them. That pays only with a software driver.
/// </summary>
internal static class StillCells
{
    /// <summary>The fingerprints of this frame, of the last one, and of what the copy holds.</summary>
    static ulong[] now = [], before = [], kept = [];

    /// <summary>
    /// The cells that the copy holds, and those that have just come to rest and are to be added to it.
    /// </summary>
    static ulong[] known = [], settled = [];

    static readonly FrameCopy copy = new();

    /// <summary>
    /// Returns the cells that need not be drawn, because <see cref="Fill"/> will replace whatever is drawn there.
    /// </summary>
    public static ReadOnlySpan<ulong> Find(
        ReadOnlySpan<DrawCommand> commands, ReadOnlySpan<DrawView> views, ReadOnlySpan<Vertex> vertices)
    {
        if (copy.Fit()) Create();
        (now, before) = (before, now);
        Fingerprints.Take(commands, views, vertices, now);
        Array.Clear(known);
        Array.Clear(settled);
        for (var cell = 0; cell < now.Length; cell++)
        {
            var (row, column) = Math.DivRem(cell, CellGrid.All.Right);
            if (now[cell] == kept[cell])
            {
                known[row] |= 1UL << column;
            }
            else if (now[cell] == before[cell])
            {
                settled[row] |= 1UL << column;
                kept[cell] = now[cell];
            }
        }
        return known;
    }

    /// <summary>Copies the still cells into the frame, after the others were drawn.</summary>
    public static void Fill()
    {
        copy.Take(settled);
        copy.Return(known);
    }

    public static void Free() => copy.Free();

    static void Create()
    {
        now = new ulong[CellGrid.All.Count];
        before = new ulong[now.Length];
        kept = new ulong[now.Length];
        known = new ulong[CellGrid.All.Top];
        settled = new ulong[known.Length];
    }
}
