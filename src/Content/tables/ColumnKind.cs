namespace Content.Tables;

/// <summary>What the cells of a column hold.</summary>
public enum ColumnKind
{
    Int,
    Float,
    Text,

    /// <summary>"x,y".</summary>
    Point,

    /// <summary>"x,y x,y ...".</summary>
    Points,

    /// <summary>Whole numbers, parted by blanks.</summary>
    Ints,

    /// <summary>The constant that the code uses for the row; no part of the built file.</summary>
    Key,

    /// <summary>For whoever writes the table; no part of the built file.</summary>
    Note,

    /// <summary>A member of an enumeration, by its name.</summary>
    Enumeration,

    /// <summary>The id of a row in another table.</summary>
    Row,

    /// <summary>An asset by its name; the built file holds its number.</summary>
    Asset,

    /// <summary>An asset by its name, which the built file holds too.</summary>
    AssetName,
}
