namespace Engine;

/// <summary>One finger in one step. Position in device pixels, origin at the bottom left.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, float X, float Y);
