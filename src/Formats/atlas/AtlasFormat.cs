namespace Formats;

/// <summary>How an atlas file stores its pixels; the numbers stand in the file.</summary>
public enum AtlasFormat : byte
{
    /// <summary>Bytes A R G B, the lowest row first, straight alpha.</summary>
    Argb32 = 1,

    /// <summary>PVRTC RGB with 4 bits a pixel, the alpha in a second texture.</summary>
    Pvrtc = 2,

    /// <summary>ETC1 RGB with 4 bits a pixel, the alpha in a second texture.</summary>
    Etc = 3,
    Dxt1 = 4,
    Dxt5 = 5,
}
