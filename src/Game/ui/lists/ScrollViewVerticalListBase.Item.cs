using Engine;
using QvUtil;

public partial class ScrollViewVerticalListBase
{
    /// <summary>A cell, with the animations that a kind of list adds to it.</summary>
    public sealed class Item(AeScrollElement element)
    {
        public AeScrollElement AeElement = element;

        /// <summary>Added by the list, deleted with the cell; null for none.</summary>
        public Qv.AePlayer[]? Ae;

        public Qv.Atlas[]? Atlas;

        public SceneObject Obj => AeElement.Object;

        public bool Ready =>
            AeElement.Ready
            && (Ae == null || Array.TrueForAll(Ae, static ae => ae.Ready))
            && (Atlas == null || Array.TrueForAll(Atlas, static atlas => atlas.Ready));

        internal void Delete()
        {
            Ae.SafeDelete();
            Atlas.SafeDelete();
        }
    }

    /// <summary>A line of cells.</summary>
    public sealed class LineData(SceneObject root, AeScrollElement[] cells) : IScrollLine
    {
        /// <summary>Runs when the line has slid to its place.</summary>
        public Action? MoveCompleted;

        public readonly List<Item> ItemList = [.. cells.Select(cell => new Item(cell))];

        public SceneObject Transform => root;

        public bool Ready => ItemList.TrueForAll(static item => item.Ready);

        SceneObject IScrollLine.Line => root;
        int IScrollLine.CellCount => ItemList.Count;
        AeScrollElement IScrollLine.this[int cell] => ItemList[cell].AeElement;
    }
}
