/*
 * Selects which buffers a camera clears before drawing its view.
 */
namespace Engine;

public enum ClearFlags
{
    /// <summary>
    /// Zero, so a camera gets it unless told otherwise.
    /// </summary>
    ColorAndDepth,
    Depth,
    Nothing,
}
