namespace Qv;

/// <summary>Depths of the layers' cameras; the higher one covers the lower.</summary>
public enum LayerDepth
{
    BACK = 10,
    MAIN = 50,
    MAIN2 = 60,
    MAIN3 = 70,
    TOP = 80,
    FRONT = 90,
    RIPPLE = 100,
}
