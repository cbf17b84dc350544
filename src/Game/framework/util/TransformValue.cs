using System.Numerics;

namespace QvUtil;

/// <summary>Local pose of a scene object, kept for later.</summary>
public record struct TransformValue(Vector3 Pos, Quaternion Rot, Vector3 Scale);
