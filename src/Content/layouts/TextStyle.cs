namespace Content.Layouts;

/// <summary>Size, alignment, colour and outline of a text layer.</summary>
public sealed record TextStyle(float Size, char Align, uint Color, float Edge, uint EdgeColor)
{
    /// <summary>The alignment as files store it.</summary>
    public byte AlignCode => (byte)"clr".IndexOf(Align);

    /// <summary>Where the text hangs on its point: -1 left, 0 centre, 1 right.</summary>
    public float Pivot => Align switch { 'l' => -1, 'r' => 1, _ => 0 };
}
