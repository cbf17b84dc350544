using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Removes pixels that nobody would see from a frame's draw list: the clear parts of textures, and whatever lies behind
/// opaque ones. That pays only with a software driver. It decides cell by cell, and walks the list from its end, which
/// means from front to back.
/// </summary>
internal static unsafe class Overdraw
{
    /// <summary>
    /// Quads that touch fewer cells are not cut, because their pieces would cost more than they save.
    /// </summary>
    const int SmallestCut = 6;

    static readonly NativeList<Vertex> kept = new(16384);
    static readonly List<DrawCommand> commands = [];
    static ulong[] hidden = [], solid = [], shaded = [];

    /// <summary>Replaces the commands; the vertices of the new ones are added to the list.</summary>
    /// <param name="needless">Cells in which it doesn't matter what is drawn.</param>
    public static ReadOnlySpan<DrawCommand> Cull(
        ReadOnlySpan<DrawCommand> all,
        ReadOnlySpan<DrawView> views,
        NativeList<Vertex> vertices,
        ReadOnlySpan<ulong> needless)
    {
        Reset(needless);
        var view = views.Length - 1;
        var fades = false;
        for (var i = all.Length - 1; i >= 0; i--)
        {
            ref readonly var command = ref all[i];
            if (command.Kind is DrawKind.Veil or DrawKind.Keep)
            {
                if (command.Kind == DrawKind.Veil) fades = IsSeen(vertices.All.Slice(command.First, command.Count));
                if (fades) commands.Add(command);
                fades &= command.Kind == DrawKind.Veil;
                continue;
            }
            if (command.Kind != DrawKind.Quads)
            {
                commands.Add(command);
                if (command.Kind == DrawKind.View) view = command.First - 1;
                continue;
            }

            var corners = vertices.All.Slice(command.First, command.Count);
            ref readonly var viewProjection = ref views[view].ViewProjection;
            if (command.State.Pass.WritesDepth) CullMask(command, corners, viewProjection, needless);
            else CullQuads(command.State, corners, viewProjection, vertices.Count, fades);
        }
        return InDrawingOrder(vertices);
    }

    static bool IsSeen(ReadOnlySpan<Vertex> veil) => !CellGrid.Around(veil, Matrix4x4.Identity).AreAllIn(hidden);

    /// <summary>An old frame must not keep textures in memory.</summary>
    public static void Forget() => commands.Clear();

    static void Reset(ReadOnlySpan<ulong> needless)
    {
        if (hidden.Length != needless.Length)
        {
            hidden = new ulong[needless.Length];
            solid = new ulong[needless.Length];
            shaded = new ulong[needless.Length];
        }
        needless.CopyTo(hidden);
        kept.Clear();
        commands.Clear();
    }

    /// <summary>Puts commands and quads, which were collected back to front, into the order of drawing.</summary>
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

    /// <summary>
    /// Keeps a quad that writes depth, unless nothing in its cells matters. It counts also behind opaque pixels, and is
    /// never cut.
    /// </summary>
    static void CullMask(
        in DrawCommand command, ReadOnlySpan<Vertex> corners, in Matrix4x4 viewProjection, ReadOnlySpan<ulong> needless)
    {
        if (!CellGrid.Around(corners, viewProjection).AreAllIn(needless))
            commands.Add(AsDepthClear(command.State.Pass, corners, viewProjection) ?? command);
    }

    /// <summary>
    /// A mask closes the view with a quad that covers all of it. Returns a clear of the depth, which does the same many
    /// times faster, or null for any other quad.
    /// </summary>
    static DrawCommand? AsDepthClear(ShaderPass pass, ReadOnlySpan<Vertex> corners, in Matrix4x4 viewProjection)
    {
        if (corners.Length != 4 || pass is not { Test: DepthTest.Always, WritesColor: false, Textured: false })
            return null;
        if (!ScreenQuad.TryMake(corners, viewProjection, out var quad)) return null;
        if (!quad.Fills(default, CellGrid.WindowSize)) return null;
        var clip = Vector4.Transform(new Vector3(corners[0].X, corners[0].Y, corners[0].Z), viewProjection);
        return new() { Kind = DrawKind.ClearDepth, Depth = (clip.Z / clip.W + 1) / 2 };
    }

    /// <param name="fades">They are part of a fading picture: what lies behind them shows, however opaque they are.</param>
    static void CullQuads(
        in DrawState state, ReadOnlySpan<Vertex> corners, in Matrix4x4 viewProjection, int first, bool fades)
    {
        if (state.Main is { Destroyed: true } || state.Tint.A == 0) return;
        var alphas = state.Alpha != null
            ? null
            : (state.Pass.Textured ? state.Main ?? Texture.White : Texture.White).Alphas;
        var plain = state.Highlight.A == 0 ? state with { Pass = state.Pass.Flat } : state;
        // All quads that stay whole get the same state, so that they remain one draw call.
        var whole = AreFlat(corners, viewProjection) ? plain : state;
        var repeats = state.Main?.Wrap == TextureWrap.Repeat;
        for (var i = corners.Length - 4; i >= 0; i -= 4)
        {
            var quad = corners.Slice(i, 4);
            var cells = CellGrid.Around(quad, viewProjection);
            if (cells.AreAllIn(hidden) || IsClear(quad, alphas, repeats)) continue;
            if (alphas == null || cells.Count < SmallestCut || !ScreenQuad.TryMake(quad, viewProjection, out var flat))
            {
                quad.CopyTo(Add(whole, first));
                continue;
            }

            var hides = !fades
                && (byte)quad[0].Color == byte.MaxValue
                && state.Tint.A == 1
                && state.Pass is { Blend: Blend.Alpha, Test: DepthTest.Off, WritesColor: true };
            Sort(flat, cells, alphas, repeats, hides);
            AddPieces(flat, cells, shaded, plain, first);
            if (hides) AddPieces(flat, cells, solid, plain with { Pass = plain.Pass.Unblended }, first);
        }
    }

    /// <summary>True when there is no perspective and each quad has only one colour.</summary>
    static bool AreFlat(ReadOnlySpan<Vertex> corners, in Matrix4x4 viewProjection)
    {
        if (viewProjection is not { M14: 0, M24: 0, M34: 0 }) return false;
        for (var i = 0; i < corners.Length; i++)
            if (corners[i].Color != corners[i / 4 * 4].Color) return false;
        return true;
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
                var cell = new Cells(column, row, column + 1, row + 1);
                var from = quad.UvAt(Vector2.Max(cell.Low, quad.Low));
                var to = quad.UvAt(Vector2.Min(cell.High, quad.High));
                var cover = alphas.Between(from.X, from.Y, to.X, to.Y, repeats);
                if (cover == Cover.None) continue;

                var bit = 1UL << column;
                if (cover == Cover.Partly || !hides)
                {
                    shaded[row] |= bit;
                    continue;
                }
                solid[row] |= bit;
                if (quad.Fills(cell.Low, cell.High)) hidden[row] |= bit;
            }
        }
    }

    static void AddPieces(in ScreenQuad quad, Cells cells, ulong[] marks, in DrawState state, int first)
    {
        while (cells.TakeRectangle(marks, out var piece))
            quad.Cut(Vector2.Max(piece.Low, quad.Low), Vector2.Min(piece.High, quad.High), Add(state, first));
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
}
