using System.Numerics;

/// <summary>Lets code that works in device pixels use 1920 x 1080 units.</summary>
public static class GUIUtil
{
    /// <summary>From those units to device pixels.</summary>
    public static Matrix4x4 Matrix { get; private set; } = Matrix4x4.Identity;

    /// <summary>Fits the matrix to the window.</summary>
    public static void GUIAdjust() =>
        Matrix = Matrix4x4.CreateScale(
            Engine.Window.Width / Qv.Define.DISP_W, Engine.Window.Height / Qv.Define.DISP_H, 1);
}
