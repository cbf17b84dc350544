using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Gpu;

namespace Engine;

/// <summary>Holds copies of parts of the frame that is being drawn, each in its place.</summary>
internal sealed unsafe class FrameCopy
{
    uint frame, texture;
    int width, height;

    /// <summary>The framebuffer that is drawn into; 0 is the window.</summary>
    uint target;

    /// <summary>A window lies in memory with its top row first. So does its copy, to keep copying cheap.</summary>
    public static bool HasTopFirst => Gl.GetInteger(GLEnum.DrawFramebufferBinding) == 0;

    /// <summary>Fits the copy to the window. Returns true when it is a new one, which holds nothing yet.</summary>
    public bool Fit()
    {
        if (width == Window.Width && height == Window.Height) return false;
        Free();
        (width, height) = (Window.Width, Window.Height);
        target = (uint)Gl.GetInteger(GLEnum.DrawFramebufferBinding);
        texture = Gl.GenTexture();
        Bind();
        // With bytes in the order of the target the driver copies memory instead of drawing. A window has blue first.
        var order = target == 0 ? GLEnum.Bgra : GLEnum.Rgba;
        Gl.TexImage2D(
            GLEnum.Texture2D, 0, (int)GLEnum.Rgba, (uint)width, (uint)height, 0, order, GLEnum.UnsignedByte, null);
        Gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMinFilter, (int)GLEnum.Nearest);
        Gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMagFilter, (int)GLEnum.Nearest);
        frame = Gl.GenFramebuffer();
        Gl.BindFramebuffer(GLEnum.Framebuffer, frame);
        Gl.FramebufferTexture2D(GLEnum.Framebuffer, GLEnum.ColorAttachment0, GLEnum.Texture2D, texture, 0);
        Gl.BindFramebuffer(GLEnum.Framebuffer, target);
        return true;
    }

    /// <summary>Copies a rectangle of pixels out of the frame.</summary>
    public void Take(Vector2 low, Vector2 high)
    {
        Begin(target, frame);
        Copy(target, frame, low, high);
        End();
    }

    /// <summary>Copies the marked cells out of the frame, and takes the marks away.</summary>
    public void Take(ulong[] marks) => Copy(target, frame, marks);

    /// <summary>Copies the marked cells back into the frame, and takes the marks away.</summary>
    public void Return(ulong[] marks) => Copy(frame, target, marks);

    /// <summary>Binds the copy as the first texture.</summary>
    public void Bind()
    {
        Gl.ActiveTexture(GLEnum.Texture0);
        Gl.BindTexture(GLEnum.Texture2D, texture);
    }

    public void Free()
    {
        if (frame == 0) return;
        Gl.DeleteFramebuffer(frame);
        Gl.DeleteTexture(texture);
        frame = texture = 0;
        width = height = 0;
    }

    static void Begin(uint from, uint to)
    {
        Gl.BindFramebuffer(GLEnum.ReadFramebuffer, from);
        Gl.BindFramebuffer(GLEnum.DrawFramebuffer, to);
    }

    void End() => Gl.BindFramebuffer(GLEnum.Framebuffer, target);

    void Copy(uint from, uint to, ulong[] marks)
    {
        Begin(from, to);
        while (CellGrid.All.TakeRectangle(marks, out var cells)) Copy(from, to, cells.Low, cells.High);
        End();
    }

    void Copy(uint from, uint to, Vector2 low, Vector2 high)
    {
        var (left, right) = ((int)low.X, (int)high.X);
        var (fromBottom, fromTop) = RowsIn(from, low, high);
        var (toBottom, toTop) = RowsIn(to, low, high);
        Gl.BlitFramebuffer(
            left, fromBottom, right, fromTop,
            left, toBottom, right, toTop,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest);
    }

    (int Bottom, int Top) RowsIn(uint buffer, Vector2 low, Vector2 high)
    {
        var (bottom, top) = ((int)low.Y, (int)high.Y);
        return buffer == frame && target == 0 ? (height - bottom, height - top) : (bottom, top);
    }
}
