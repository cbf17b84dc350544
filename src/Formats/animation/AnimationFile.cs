namespace Formats;

/// <summary>A layered animation as its file holds it: markers on a timeline of 30 frames a second, and layers from back to front.</summary>
public sealed class AnimationFile
{
    public const string Version = "Qv1.21 ";

    public int LastFrame;
    public AnimationMarker[] Markers = [];
    public AnimationLayer[] Layers = [];

    public static AnimationFile Read(byte[] bytes) => throw new NotImplementedException();

    public byte[] Write() => throw new NotImplementedException();
}
