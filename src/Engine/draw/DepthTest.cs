namespace Engine;

internal enum DepthTest
{
    Off,

    /// <summary>Draws only what is not behind something else.</summary>
    Nearer,

    /// <summary>Draws everything, whatever its depth. Meant for writing the depth buffer.</summary>
    Always,
}
