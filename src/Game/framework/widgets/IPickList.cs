namespace QvUtil;

/// <summary>A list in which held things are chosen, as the frame of a picker sees it.</summary>
public interface IPickList
{
    /// <summary>How many are chosen.</summary>
    int SelectCount { get; }

    /// <summary>How many can be chosen.</summary>
    int SelectLimit { get; }

    /// <summary>The chosen things in the order of their choice.</summary>
    IEnumerable<long> SelectUids { get; }

    bool IsEmpty { get; }

    /// <summary>The first entry in view.</summary>
    int FirstInView { get; set; }

    /// <summary>Undoes every choice.</summary>
    void Deselection();
}
