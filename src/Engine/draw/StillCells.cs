using Silk.NET.OpenGL;
using static Engine.Gpu;

namespace Engine;

/// <summary>
/// Keeps a copy of those cells of the window in which nothing moves, and copies them into the next frames instead of
/// drawing them. That pays only with a software driver.
/// </summary>
internal static unsafe class StillCells
{
    /// <summary>The fingerprints of this frame, of the last one, and of what the copy holds.</summary>
    static ulong[] now = [], before = [], kept = [];

    /// <summary>
    /// The cells that the copy holds, and those that have just come to rest and are to be added to it.
    /// </summary>
    static ulong[] known = [], settled = [];

    static uint frame, texture;
    static int width, height;

    /// <summary>The framebuffer that is drawn into; 0 is the window.</summary>
    static uint target;

    /// <summary>
    /// Returns the cells that need not be drawn, because <see cref="Fill"/> will replace whatever is drawn there.
    /// </summary>
    public static ReadOnlySpan<ulong> Find(
        ReadOnlySpan<DrawCommand> commands, ReadOnlySpan<DrawView> views, ReadOnlySpan<Vertex> vertices)
    {
        if (width != Window.Width || height != Window.Height) Create();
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
        Copy(settled, target, frame);
        Copy(known, frame, target);
        Gl.BindFramebuffer(GLEnum.Framebuffer, target);
    }

    public static void Free()
    {
        if (frame == 0) return;
        Gl.DeleteFramebuffer(frame);
        Gl.DeleteTexture(texture);
        frame = 0;
        width = height = 0;
    }

    static void Create()
    {
        Free();
        (width, height) = (Window.Width, Window.Height);
        now = new ulong[CellGrid.All.Count];
        before = new ulong[now.Length];
        kept = new ulong[now.Length];
        known = new ulong[CellGrid.All.Top];
        settled = new ulong[known.Length];

        target = (uint)Gl.GetInteger(GLEnum.DrawFramebufferBinding);
        texture = Gl.GenTexture();
        Gl.BindTexture(GLEnum.Texture2D, texture);
        // With bytes in the order of the target the driver copies memory instead of drawing. A window has blue first.
        var order = target == 0 ? GLEnum.Bgra : GLEnum.Rgba;
        Gl.TexImage2D(
            GLEnum.Texture2D, 0, (int)GLEnum.Rgba, (uint)width, (uint)height, 0, order, GLEnum.UnsignedByte, null);
        frame = Gl.GenFramebuffer();
        Gl.BindFramebuffer(GLEnum.Framebuffer, frame);
        Gl.FramebufferTexture2D(GLEnum.Framebuffer, GLEnum.ColorAttachment0, GLEnum.Texture2D, texture, 0);
        Gl.BindFramebuffer(GLEnum.Framebuffer, target);
    }

    static void Copy(ulong[] marks, uint from, uint to)
    {
        Gl.BindFramebuffer(GLEnum.ReadFramebuffer, from);
        Gl.BindFramebuffer(GLEnum.DrawFramebuffer, to);
        while (CellGrid.All.TakeRectangle(marks, out var cells))
        {
            var (left, right) = ((int)cells.Low.X, (int)cells.High.X);
            var (fromBottom, fromTop) = RowsIn(from, cells);
            var (toBottom, toTop) = RowsIn(to, cells);
            Gl.BlitFramebuffer(
                left, fromBottom, right, fromTop,
                left, toBottom, right, toTop,
                ClearBufferMask.ColorBufferBit,
                BlitFramebufferFilter.Nearest);
        }
    }

    /// <summary>A window lies in memory with its top row first. So does its copy, to keep copying cheap.</summary>
    static (int Bottom, int Top) RowsIn(uint buffer, Cells cells)
    {
        var (bottom, top) = ((int)cells.Low.Y, (int)cells.High.Y);
        return buffer == frame && target == 0 ? (height - bottom, height - top) : (bottom, top);
    }
}
