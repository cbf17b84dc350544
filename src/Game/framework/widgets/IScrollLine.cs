using Engine;

namespace QvUtil;

/// <summary>A line of cells, as <see cref="ScrollLines{T}"/> moves and draws it.</summary>
public interface IScrollLine
{
    /// <summary>Stands in the scrolled content and carries the cells.</summary>
    SceneObject Line { get; }

    int CellCount { get; }

    AeScrollElement this[int cell] { get; }
}
