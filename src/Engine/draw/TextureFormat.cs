namespace Engine;

/// <summary>Layout of raw texture bytes; the values are those of the atlas files.</summary>
public enum TextureFormat
{
    Argb32 = 1,
    PvrtcRgb4 = 2,
    EtcRgb4 = 3,
    Dxt1 = 4,
    Dxt5 = 5,
}
