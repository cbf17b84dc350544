using Silk.NET.OpenGL;
using static Engine.Gpu;

namespace Engine;

/// <summary>
/// The framebuffer that is drawn into when there is no visible window: colour and depth, of any size.
/// </summary>
internal static unsafe class PictureBuffer
{
    static uint frame, color, depth;
    static int width, height;

    public static void Bind(int newWidth, int newHeight)
    {
        if (frame == 0)
        {
            frame = Gl.GenFramebuffer();
            color = Gl.GenRenderbuffer();
            depth = Gl.GenRenderbuffer();
        }

        Gl.BindFramebuffer(GLEnum.Framebuffer, frame);
        if (width == newWidth && height == newHeight) return;
        (width, height) = (newWidth, newHeight);
        Attach(color, GLEnum.Rgba8, GLEnum.ColorAttachment0);
        Attach(depth, GLEnum.DepthComponent24, GLEnum.DepthAttachment);
    }

    /// <summary>Reads what was drawn, here or in a window, as opaque RGBA with the top row first.</summary>
    public static byte[] Read(int width, int height)
    {
        var rows = new byte[width * height * 4];
        Gl.PixelStore(GLEnum.PackAlignment, 1);
        fixed (byte* to = rows) Gl.ReadPixels(0, 0, (uint)width, (uint)height, GLEnum.Rgba, GLEnum.UnsignedByte, to);
        Pixels.FlipRows(rows, width * 4);
        for (var i = 3; i < rows.Length; i += 4) rows[i] = 255;
        return rows;
    }

    public static void Free()
    {
        if (frame == 0) return;
        Gl.DeleteFramebuffer(frame);
        Gl.DeleteRenderbuffer(color);
        Gl.DeleteRenderbuffer(depth);
        frame = 0;
        width = height = 0;
    }

    static void Attach(uint buffer, GLEnum format, GLEnum place)
    {
        Gl.BindRenderbuffer(GLEnum.Renderbuffer, buffer);
        Gl.RenderbufferStorage(GLEnum.Renderbuffer, format, (uint)width, (uint)height);
        Gl.FramebufferRenderbuffer(GLEnum.Framebuffer, place, GLEnum.Renderbuffer, buffer);
    }
}
