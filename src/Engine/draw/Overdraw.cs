using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Takes out of a frame's list the pixels that nobody would see: the clear parts of pictures, and whatever lies behind
/// opaque ones. Worth it only where the processor draws. The window is divided into cells, and the list is walked from
/// its end, that is from front to back.
/// </summary>
internal static unsafe class Overdraw
{
    /// <summary>The cells of a row are the bits of a number.</summary>
    const int MostColumns = 64;

    /// <summary>Software drivers shade blocks of 4 x 4 pixels; a cut through one would have it shaded twice.</summary>
    const int Grain = 4;

    /// <summary>In pixels. Finer cells save pixels, but their many thin pieces cost as much.</summary>
    const int SmallestCell = 32;

    /// <summary>Smaller pictures are not cut: their pieces would cost more than they save.</summary>
    const int SmallestCut = 6;

    static readonly NativeList<Vertex> kept = new(16384);
    static readonly List<DrawCommand> commands = [];
    static ulong[] hidden = [], solid = [], shaded = [];
    static int cell, columns, rows;

    static Vector2 WindowSize => new(Window.Width, Window.Height);

    /// <summary>Replaces the commands; the vertices of the new ones are added to the list.</summary>
    public static ReadOnlySpan<DrawCommand> Cull(
        ReadOnlySpan<DrawCommand> all, ReadOnlySpan<DrawView> views, NativeList<Vertex> vertices)
    {
        Reset();
        var view = views.Length - 1;
        for (var i = all.Length - 1; i >= 0; i--)
        {
            ref readonly var command = ref all[i];
            if (command.Kind == DrawKind.Quads && !command.State.Pass.WritesDepth)
                CullQuads(command, new(vertices.Pointer + command.First, command.Count), views[view].ViewProjection,
                    vertices.Count);
            else commands.Add(AsDepthClear(command, vertices, views[view].ViewProjection) ?? command);
            if (command.Kind == DrawKind.View) view = command.First - 1;
        }
        return InDrawingOrder(vertices);
    }

    /// <summary>An old frame keeps no texture alive.</summary>
    public static void Forget() => commands.Clear();

    static void Reset()
    {
        cell = Math.Max(SmallestCell, (Window.Width + MostColumns * Grain - 1) / (MostColumns * Grain) * Grain);
        columns = (Window.Width + cell - 1) / cell;
        rows = (Window.Height + cell - 1) / cell;
        if (hidden.Length != rows)
        {
            hidden = new ulong[rows];
            solid = new ulong[rows];
            shaded = new ulong[rows];
        }
        Array.Clear(hidden);
        kept.Clear();
        commands.Clear();
    }

    /// <summary>Commands and quads were collected back to front.</summary>
    static Span<DrawCommand> InDrawingOrder(NativeList<Vertex> vertices)
    {
        var first = vertices.Count;
        var to = vertices.Add(kept.Count);
        for (var i = 0; i < kept.Count; i += 4)
            new Span<Vertex>(kept.Pointer + i, 4).CopyTo(to[(kept.Count - 4 - i)..]);
        commands.Reverse();
        var ordered = CollectionsMarshal.AsSpan(commands);
        foreach (ref var command in ordered)
        {
            if (command.Kind == DrawKind.Quads && command.First >= first)
                command.First = 2 * first + kept.Count - command.First - command.Count;
        }
        return ordered;
    }

    /// <summary>A mask closes the view with a quad over all of it. A clear does the same many times faster.</summary>
    static DrawCommand? AsDepthClear(in DrawCommand command, NativeList<Vertex> vertices, in Matrix4x4 viewProjection)
    {
        if (command is not { Kind: DrawKind.Quads, Count: 4 }) return null;
        if (command.State.Pass is not { Test: DepthTest.Always, WritesColor: false, Textured: false }) return null;
        var corners = new ReadOnlySpan<Vertex>(vertices.Pointer + command.First, 4);
        if (!ScreenQuad.TryMake(corners, viewProjection, out var quad) || !quad.Fills(default, WindowSize)) return null;
        var clip = Vector4.Transform(new Vector3(corners[0].X, corners[0].Y, corners[0].Z), viewProjection);
        return new() { Kind = DrawKind.ClearDepth, Depth = (clip.Z / clip.W + 1) / 2 };
    }

    static void CullQuads(in DrawCommand command, ReadOnlySpan<Vertex> corners, in Matrix4x4 viewProjection, int first)
    {
        var state = command.State;
        if (state.Main is { Destroyed: true } || state.Tint.A == 0) return;
        var alphas = state.Alpha != null
            ? null
            : (state.Pass.Textured ? state.Main ?? Texture.White : Texture.White).Alphas;
        var plain = state.Highlight.A == 0 ? state with { Pass = state.Pass.Flat } : state;
        var repeats = state.Main?.Wrap == TextureWrap.Repeat;
        for (var i = corners.Length - 4; i >= 0; i -= 4)
        {
            var quad = corners.Slice(i, 4);
            if (IsClear(quad, alphas, repeats)) continue;
            if (!ScreenQuad.TryMake(quad, viewProjection, out var flat))
            {
                quad.CopyTo(Add(state, first));
                continue;
            }

            var cells = CellsOf(flat);
            if (AllHidden(cells)) continue;
            if (alphas == null || cells.Width * cells.Height < SmallestCut)
            {
                quad.CopyTo(Add(state, first));
                continue;
            }

            var hides = (byte)quad[0].Color == byte.MaxValue
                && state.Tint.A == 1
                && state.Pass is { Blend: Blend.Alpha, Test: DepthTest.Off, WritesColor: true };
            Sort(flat, cells, alphas, repeats, hides);
            AddPieces(flat, cells, shaded, plain, first);
            if (hides) AddPieces(flat, cells, solid, plain with { Pass = plain.Pass.Unblended }, first);
        }
    }

    static bool IsClear(ReadOnlySpan<Vertex> quad, AlphaMap? alphas, bool repeats)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        uint colors = 0;
        foreach (ref readonly var corner in quad)
        {
            low = Vector2.Min(low, new(corner.U, corner.V));
            high = Vector2.Max(high, new(corner.U, corner.V));
            colors |= corner.Color;
        }
        return (byte)colors == 0 || alphas?.Between(low.X, low.Y, high.X, high.Y, repeats) == Cover.None;
    }

    /// <summary>Sorts the cells in which the quad can be seen into those that it fills and the rest.</summary>
    static void Sort(in ScreenQuad quad, Cells cells, AlphaMap alphas, bool repeats, bool hides)
    {
        for (var row = cells.Bottom; row < cells.Top; row++)
        {
            solid[row] = shaded[row] = 0;
            for (var open = cells.Row & ~hidden[row]; open != 0; open &= open - 1)
            {
                var column = BitOperations.TrailingZeroCount(open);
                var low = new Vector2(column, row) * cell;
                var high = Vector2.Min(low + new Vector2(cell), WindowSize);
                var from = quad.UvAt(Vector2.Max(low, quad.Low));
                var to = quad.UvAt(Vector2.Min(high, quad.High));
                var cover = alphas.Between(from.X, from.Y, to.X, to.Y, repeats);
                if (cover == Cover.None) continue;

                var bit = 1UL << column;
                if (cover == Cover.Partly || !hides)
                {
                    shaded[row] |= bit;
                    continue;
                }
                solid[row] |= bit;
                if (quad.Fills(low, high)) hidden[row] |= bit;
            }
        }
    }

    /// <summary>
    /// Covers the marked cells with few rectangles: each run of a row grows upwards as far as it can.
    /// </summary>
    static void AddPieces(in ScreenQuad quad, Cells cells, ulong[] marks, in DrawState state, int first)
    {
        for (var row = cells.Bottom; row < cells.Top; row++)
        {
            while (marks[row] != 0)
            {
                var left = BitOperations.TrailingZeroCount(marks[row]);
                var right = left + BitOperations.TrailingZeroCount(~(marks[row] >> left));
                var run = Run(left, right);
                var top = row;
                while (top < cells.Top && (marks[top] & run) == run) marks[top++] &= ~run;
                var low = Vector2.Max(new Vector2(left, row) * cell, quad.Low);
                var high = Vector2.Min(new Vector2(right, top) * cell, quad.High);
                quad.Cut(low, high, Add(state, first));
            }
        }
    }

    /// <summary>Room for one quad; it joins the last command when that has the same state.</summary>
    static Span<Vertex> Add(in DrawState state, int first)
    {
        var at = first + kept.Count;
        if (commands.Count > 0 && CollectionsMarshal.AsSpan(commands)[^1] is { Kind: DrawKind.Quads } last
            && last.First >= first && last.State.Matches(state))
            CollectionsMarshal.AsSpan(commands)[^1].Count += 4;
        else commands.Add(new() { Kind = DrawKind.Quads, First = at, Count = 4, State = state });
        return kept.Add(4);
    }

    static Cells CellsOf(in ScreenQuad quad)
    {
        var all = new Vector2(columns, rows);
        var low = Vector2.Clamp(quad.Low / cell, default, all);
        var high = Vector2.Clamp(quad.High / cell, default, all);
        return new((int)low.X, (int)low.Y, (int)MathF.Ceiling(high.X), (int)MathF.Ceiling(high.Y));
    }

    static bool AllHidden(Cells cells)
    {
        for (var row = cells.Bottom; row < cells.Top; row++)
            if ((cells.Row & ~hidden[row]) != 0) return false;
        return true;
    }

    /// <summary>The bits from one column up to, but without, another.</summary>
    static ulong Run(int left, int right) =>
        right <= left ? 0 : ulong.MaxValue >> (MostColumns - (right - left)) << left;

    /// <summary>The cells that a quad touches; right and top are the first ones beyond it.</summary>
    readonly record struct Cells(int Left, int Bottom, int Right, int Top)
    {
        public int Width => Right - Left;

        public int Height => Top - Bottom;

        public ulong Row => Run(Left, Right);
    }
}
