/// <summary>The usual places of figures: x, y and depth.</summary>
public static class ScriptPos
{
    public const int XL2 = -960, XL1 = -480, XC1 = 0, XR1 = 480, XR2 = 960;
    public const int YU1 = 540, YC1 = 0, YD1 = -540;
    public const int ZF1 = 0, ZC1 = 1, ZB1 = 2, ZMAX = 3;
}
