/*
 * Builds matrices laid out for row vectors, as System.Numerics multiplies them, with sines from
 * the table in Math, which wraps angles beyond a full turn.
 */
using System.Numerics;

namespace Qv;

/// <summary>Matrices of single turns and scales; angles are 65536 to a turn.</summary>
public static class Matrix
{
    /// <summary>
    /// Expects a pure rotation; a scale in the matrix would distort the result.
    /// </summary>
    public static Quaternion ToQuaternion(in Matrix4x4 matrix) => Quaternion.CreateFromRotationMatrix(matrix);

    public static void SetScale(out Matrix4x4 matrix, float s) => matrix = Matrix4x4.CreateScale(s);

    public static Matrix4x4 GetRotX(int angle)
    {
        var (sin, cos) = (Math.Sin(angle), Math.Cos(angle));
        return new(1, 0, 0, 0, 0, cos, sin, 0, 0, -sin, cos, 0, 0, 0, 0, 1);
    }

    public static Matrix4x4 GetRotY(int angle)
    {
        var (sin, cos) = (Math.Sin(angle), Math.Cos(angle));
        return new(cos, 0, -sin, 0, 0, 1, 0, 0, sin, 0, cos, 0, 0, 0, 0, 1);
    }

    /// <summary>
    /// A quarter turn, 0x4000, takes (1, 0) exactly to (0, 1).
    /// </summary>
    public static Matrix4x4 GetRotZ(int angle)
    {
        var (sin, cos) = (Math.Sin(angle), Math.Cos(angle));
        return new(cos, sin, 0, 0, -sin, cos, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1);
    }
}
