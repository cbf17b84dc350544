using System.Numerics;
using Engine;

namespace QvUtil;

/// <summary>One line of cells, side by side.</summary>
public class AeScrollLine : Component, IScrollLine
{
    public readonly List<AeScrollElement> AeList = [];
    int max_;

    public bool IsMax => AeList.Count >= max_;

    SceneObject IScrollLine.Line => Object;
    int IScrollLine.CellCount => AeList.Count;
    AeScrollElement IScrollLine.this[int cell] => AeList[cell];

    /// <summary>An active line, empty yet.</summary>
    public AeScrollLine Copy(SceneObject parent) => new SceneObject("Line", parent).Add<AeScrollLine>();

    public void Init(Vector2 size, int max)
    {
        Object.Size = size;
        max_ = max;
    }

    /// <summary>Takes the next place in the line; a full line takes no more.</summary>
    public void Add(AeScrollElement cell)
    {
        if (IsMax) return;
        cell.Object.SetParent(Object, false);
        // The line stands in the middle of the list.
        cell.Object.LocalPosition = new((AeList.Count - (max_ - 1) / 2f) * Object.Size.X, 0, 0);
        AeList.Add(cell);
    }

    protected override void OnDestroy() => AeList.Clear();
}
