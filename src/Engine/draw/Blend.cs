namespace Engine;

/// <summary>How a drawn colour combines with the colour that is there already.</summary>
internal enum Blend
{
    Alpha,
    Add,
    Screen,

    /// <summary>The new colour replaces the old one. Meant for pixels that are known to be opaque.</summary>
    None,
}
