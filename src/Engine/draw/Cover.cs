namespace Engine;

/// <summary>How much a part of a texture covers what lies behind it.</summary>
internal enum Cover
{
    None,
    Partly,
    Fully,
}
