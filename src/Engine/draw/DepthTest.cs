namespace Engine;

internal enum DepthTest
{
    Off,

    /// <summary>Only what is not behind something.</summary>
    Nearer,

    /// <summary>Everything, whatever the depth; for writing it.</summary>
    Always,
}
