namespace Qvam;

/// <summary>
/// One asset of the list: where it lies in the container, and the hash that checks and unscrambles it.
/// </summary>
public struct Item
{
    public string name;
    public int grp;

    /// <summary>Number within the group.</summary>
    public int id;

    public long pos;
    public int size;
    public ulong hash;

    /// <summary>Place in the list, and number of its install bit.</summary>
    public int index;

    /// <summary>False for a free number of a group.</summary>
    public readonly bool Active => size > 0;
}
