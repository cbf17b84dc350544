using System.Numerics;

namespace Qv;

/// <summary>Turns of unit quaternions.</summary>
public static class Quat
{
    public static Matrix4x4 ToMatrix4x4(Quaternion q) => Matrix4x4.CreateFromQuaternion(q);
}
