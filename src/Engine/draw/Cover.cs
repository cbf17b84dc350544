namespace Engine;

/// <summary>How much of what lies behind a part of a picture shows through it.</summary>
internal enum Cover
{
    None,
    Partly,
    Fully,
}
