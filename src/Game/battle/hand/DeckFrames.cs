using Sprites = AtlasId.DeckIcon;

/// <summary>Which sprites of the atlas DeckIcon frame a slot of the hand.</summary>
public static class DeckFrames
{
    static readonly int[] ELEMENT_FRAME =
        [Sprites.FrameRed, Sprites.FrameBlue, Sprites.FrameGreen, Sprites.FrameWhite, Sprites.FrameBlack];
    static readonly int[] RARE_FRAME =
        [Sprites.FrameNomal, Sprites.FrameNomal, Sprites.FrameSilver, Sprites.FrameGold, Sprites.FrameRainbow];
    static readonly int[] RARE_ICON =
    [
        Sprites.Rarity1, Sprites.Rarity2, Sprites.Rarity3, Sprites.Rarity4, Sprites.Rarity5,
    ];

    /// <summary>The frame of a character.</summary>
    public static int OfElement(int element) => ELEMENT_FRAME[element - 1];

    /// <summary>The frame of a card.</summary>
    public static int OfRarity(Id.RARITY rarity) => RARE_FRAME[(int)rarity - 1];

    public static int Stars(Id.RARITY rarity) => RARE_ICON[(int)rarity - 1];
}
