namespace Engine;

/// <summary>How bytes are handed to the GPU.</summary>
internal enum PixelLayout
{
    Rgba,

    /// <summary>Bytes in the order A, R, G, B.</summary>
    Argb,

    /// <summary>One byte a pixel: how much of it a glyph covers.</summary>
    Coverage,
    Dxt1,
    Dxt5,
}
