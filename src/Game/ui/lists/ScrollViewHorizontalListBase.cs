using Engine;
using QvUtil;

/// <summary>A list that scrolls sideways. It fills a cell for an entry in <see cref="ApplyListData"/>.</summary>
public class ScrollViewHorizontalListBase : ScrollListBase<ScrollViewHorizontalListBase.ListItemObject>
{
    float offset_;

    public ScrollViewHorizontalListBase() : base(true) => Spacing = 24;

    /// <summary>
    /// The columns in display order; the first one shows column <see cref="CurrentColumnIndex"/> of the list.
    /// </summary>
    public List<ListItemObject> ColumnList => Lines;

    public int CurrentColumnIndex => First;

    public override bool Ready =>
        base.Ready && ColumnList.TrueForAll(static column => column.ObjectList.TrueForAll(static cell => cell.Ready));

    protected override (float Before, float Behind) Padding => (Spacing / 2, Spacing / 2);

    /// <summary>Makes the cells from an animation, once.</summary>
    public void Initialize(Id.Ae id, Qv.Atlas atlas) => Begin(id, atlas);

    public void Terminate() => End();

    /// <summary>Shows an entry in a cell; all of the cell is loaded.</summary>
    public virtual void ApplyListData(AeScrollElement uiObject, int index) { }

    /// <summary>How far to the side the columns begin when they slide in.</summary>
    public void SetListMovePos(float offset) => offset_ = offset;

    public void SetListMoveIn(float base_time) => Slide(offset_, 0, base_time, MoveTime);

    protected override ListItemObject MakeLine(SceneObject root, AeScrollElement[] cells)
    {
        var column = new ListItemObject(root);
        for (var i = 0; i < cells.Length; i++) column.AddObject(i, cells[i]);
        return column;
    }

    protected override void Fill(ListItemObject line, int cell, int index) =>
        ApplyListData(line.ObjectList[cell], index);

    /// <summary>A column of cells.</summary>
    public sealed class ListItemObject(SceneObject root) : IScrollLine
    {
        public readonly List<AeScrollElement> ObjectList = [];

        public SceneObject Root => root;

        /// <summary>Puts a cell at a place of the column.</summary>
        public void AddObject(int index, AeScrollElement obj)
        {
            ObjectList.Insert(index, obj);
            obj.Object.SetParent(root, false);
        }

        public void SetObjectActive(bool flag)
        {
            foreach (var cell in ObjectList) cell.Object.Active = flag;
        }

        SceneObject IScrollLine.Line => root;
        int IScrollLine.CellCount => ObjectList.Count;
        AeScrollElement IScrollLine.this[int cell] => ObjectList[cell];
    }
}
