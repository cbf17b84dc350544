namespace Engine;

/// <summary>How a drawn colour joins the one that is there.</summary>
internal enum Blend
{
    Alpha,
    Add,
    Screen,

    /// <summary>It replaces it; for what is known to be opaque.</summary>
    None,
}
