namespace Engine;

/// <summary>Part of the texture and where it lies with all bones unturned, lower left and upper right corner.</summary>
public sealed class FigurePicture
{
    public string Name = "";
    public float X0, Y0, X1, Y1, U0, V0, U1, V1;
}
