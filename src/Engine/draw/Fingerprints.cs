using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Gives each cell of the window a number made of everything that is drawn there, in its order. A cell with the same
/// number in two frames has the same pixels.
/// </summary>
internal static class Fingerprints
{
    static ulong framesDrawnWhole;

    /// <summary>Fills one number for each cell, row by row.</summary>
    public static void Take(
        ReadOnlySpan<DrawCommand> commands,
        ReadOnlySpan<DrawView> views,
        ReadOnlySpan<Vertex> vertices,
        Span<ulong> prints)
    {
        prints.Clear();
        var view = 0;
        foreach (ref readonly var command in commands)
        {
            if (command.Kind == DrawKind.View) view = command.First;
            ref readonly var seen = ref views[view];
            if (command.Kind == DrawKind.View)
            {
                Add(prints, CellGrid.All, Mix((ulong)seen.Clear + 1, [seen.Background]));
            }
            else if (command.Kind == DrawKind.ClearDepth)
            {
                Add(prints, CellGrid.All, Mix(0, [command.Depth]));
            }
            else if (command.Kind == DrawKind.Veil)
            {
                AddQuads(prints, vertices.Slice(command.First, 4), Of(command.State), Matrix4x4.Identity);
            }
            else if (command.Kind == DrawKind.Quads)
            {
                AddQuads(prints, vertices.Slice(command.First, command.Count), Of(command.State), seen.ViewProjection);
            }
            else if (command.Kind != DrawKind.Keep)
            {
                // Lines and meshes are rare: a frame that has any is drawn whole.
                Add(prints, CellGrid.All, ++framesDrawnWhole);
            }
        }
    }

    static void AddQuads(Span<ulong> prints, ReadOnlySpan<Vertex> corners, ulong state, in Matrix4x4 viewProjection)
    {
        var start = Mix(state, [viewProjection]);
        for (var i = 0; i < corners.Length; i += 4)
        {
            var quad = corners.Slice(i, 4);
            Add(prints, CellGrid.Around(quad, viewProjection), Mix(start, quad));
        }
    }

    static void Add(Span<ulong> prints, Cells cells, ulong drawn)
    {
        for (var row = cells.Bottom; row < cells.Top; row++)
        {
            foreach (ref var print in prints.Slice(row * CellGrid.All.Right + cells.Left, cells.Right - cells.Left))
                print = Mix(print, drawn);
        }
    }

    static ulong Of(in DrawState state)
    {
        var pass = state.Pass;
        var writes = (pass.WritesDepth ? 1 : 0) | (pass.WritesColor ? 2 : 0);
        var print = Mix(0, [pass.Variant.GetHashCode(), (int)pass.Blend, (int)pass.Test, writes]);
        print = Mix(print, [state.Tint, state.Highlight]);
        return Mix(Mix(print, Of(state.Main)), Of(state.Alpha));
    }

    static ulong Of(Texture? texture) =>
        texture == null ? 0 : Mix(texture.Edition, [(int)texture.Wrap, (int)texture.Filter]);

    static ulong Mix<T>(ulong print, ReadOnlySpan<T> values) where T : unmanaged
    {
        foreach (var word in MemoryMarshal.Cast<T, uint>(values)) print = Mix(print, word);
        return print;
    }

    /// <summary>The multiplier is 2^64 divided by the golden ratio, which spreads every bit upwards.</summary>
    static ulong Mix(ulong print, ulong value)
    {
        var mixed = (print + value + 1) * 0x9E3779B97F4A7C15;
        return mixed ^ (mixed >> 29);
    }
}
