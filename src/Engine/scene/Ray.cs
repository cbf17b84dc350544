using System.Numerics;

namespace Engine;

/// <summary>A half line in the world. Its direction is one unit long.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);
