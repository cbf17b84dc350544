/// <summary>Finds the sprites that differ by element; the atlases of the character screens name them alike.</summary>
public static class CharaSprites
{
    /// <summary>By element, from red on.</summary>
    static readonly string[] colours_ = ["Red", "Blue", "Green", "White", "Black"];

    /// <summary>The sprite whose name ends in the colour of the character's element.</summary>
    public static Qv.Atlas.Texture OfElement(this Qv.Atlas atlas, string name, CharaData chara) =>
        atlas[name + colours_[chara.Element - 1]];

    // The red one has no colour in its name.
    public static Qv.Atlas.Texture ElementIcon(this Qv.Atlas atlas, CharaData chara) =>
        chara.Element == (int)Id.ELEMENT.RED ? atlas["CharaElementIcon"] : atlas.OfElement("CharaElementIcon", chara);
}
