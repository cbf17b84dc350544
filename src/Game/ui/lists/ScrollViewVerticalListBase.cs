using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The list that every list screen derives from. It fills a cell for an entry in <see cref="ApplyListData"/>.
/// </summary>
public partial class ScrollViewVerticalListBase() : ScrollListBase<ScrollViewVerticalListBase.LineData>(false)
{
    public enum eMoveState
    {
        /// <summary>The lines slide in one after the other.</summary>
        SLIDE,

        /// <summary>All lines slide in together.</summary>
        ALL,
    }

    /// <summary>From the object template: free space above the first line and below the last one.</summary>
    public int PaddingTop, PaddingBottom;

    int disp_line_item_num_;
    float offset_;

    /// <summary>
    /// The lines in display order; the first one shows line <see cref="CurrentLineIndex"/> of the list.
    /// </summary>
    public List<LineData> LineList => Lines;

    public int CurrentLineIndex => First;

    /// <summary>Cells used in each line, from 1 to all that it has.</summary>
    public int DispLineItemNum
    {
        get => Math.Max(disp_line_item_num_, 1);
        set
        {
            disp_line_item_num_ = Math.Clamp(value, 1, MaxRawNum);
            PlaceCells();
        }
    }

    /// <summary>Runs when the last line has slid to its place.</summary>
    public Action? MoveCompleted
    {
        set
        {
            if (LineList.Count > 0) LineList[^1].MoveCompleted = value;
        }
    }

    public override bool Ready => base.Ready && LineList.TrueForAll(static line => line.Ready);

    protected override int PerLine => DispLineItemNum;

    protected override (float Before, float Behind) Padding => (PaddingTop, PaddingBottom + Spacing);

    /// <summary>Asks the cells that show until one was touched, and answers the index of its entry; else -1.</summary>
    protected int FindTouched()
    {
        // Cells go on beyond the list's edges, hidden.
        if (IsHidden || !Area.CheckHit(Qv.Touch.X(0), Qv.Touch.Y(0))) return -1;
        for (var line = 0; line < LineList.Count; line++)
            for (var slot = 0; slot < DispLineItemNum; slot++)
            {
                var cell = LineList[line].ItemList[slot].AeElement.Ae;
                if (cell is { Active: true, Visible: true } && TakeTouch(cell))
                    return slot + DispLineItemNum * (line + CurrentLineIndex);
            }
        return -1;
    }

    /// <summary>Notes what the finger has done to a cell; false when it has done nothing.</summary>
    protected virtual bool TakeTouch(Qv.AePlayer cell) => false;

    /// <summary>
    /// Makes the frame, the lines and the cell of a list on an object. The list stays hidden from touches until the
    /// object is active.
    /// </summary>
    public static T Build<T>(SceneObject root, int rows, int columns, Vector2 cell)
        where T : ScrollViewVerticalListBase, new()
    {
        var list = root.Add<T>();
        list.ScrollRect = ScrollFrame.Build(root);
        for (var i = 0; i < rows; i++) list.LineObject.Add(new("Line", list.ScrollRect.Content));
        list.MaxRawNum = columns;
        list.ElementSize = cell;
        list.Element = new SceneObject("Element", root) { Active = false }.Add<AeScrollElement>();
        return list;
    }

    /// <summary>
    /// Makes the cells from an animation. At later calls only <see cref="DispLineItemNum"/> goes back to all.
    /// </summary>
    public virtual void Initialize(Id.Ae id, Qv.Atlas atlas)
    {
        DispLineItemNum = MaxRawNum;
        Begin(id, atlas);
    }

    /// <summary>Shows an entry in a cell; all of the cell is loaded.</summary>
    public virtual void ApplyListData(Item ui, int index) { }

    public void Delete() => End();

    /// <summary>How far to the side the lines go when they slide out.</summary>
    public void SetListMovePos(float offset)
    {
        offset_ = offset;
        MoveCompletedClear();
    }

    public void MoveIn(float base_time, eMoveState state) => Slide(offset_, 0, base_time, state);

    /// <summary>From where each line is: it may still be coming in, or not have been seen yet.</summary>
    public void MoveOut(float base_time, eMoveState state) =>
        Slide(IsHidden ? offset_ : null, offset_, base_time, state);

    public void MoveCompletedClear()
    {
        foreach (var line in LineList) line.MoveCompleted = null;
    }

    public void FadeIn(float base_time, eMoveState state)
    {
        foreach (var line in LineList)
            foreach (var item in line.ItemList)
            {
                item.AeElement.FadeIn(base_time);
                if (state == eMoveState.SLIDE) base_time += MoveTime;
            }
    }

    public void FadeOut(float seconds)
    {
        foreach (var line in LineList)
            foreach (var item in line.ItemList) item.AeElement.FadeOut(seconds);
    }

    /// <summary>The last cell has faded in.</summary>
    public bool FadeEnd() => LineList.Count > 0 && LineList[^1].ItemList[^1].AeElement.MainFunc == null;

    protected override LineData MakeLine(SceneObject root, AeScrollElement[] cells) => new(root, cells);

    protected override void Release(LineData line)
    {
        foreach (var item in line.ItemList) item.Delete();
    }

    protected override void Fill(LineData line, int cell, int index) => ApplyListData(line.ItemList[cell], index);

    void Slide(float? from, float to, float seconds, eMoveState state) =>
        Slide(from, to, seconds, state == eMoveState.SLIDE ? MoveTime : 0, static line => line.MoveCompleted?.Invoke());
}
