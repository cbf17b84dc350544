namespace Formats;

/// <summary>A named range of frames of an animation.</summary>
public sealed record AnimationMarker(string Name, int StartFrame, int EndFrame);
