using System.Numerics;
using Engine;

namespace QvUtil;

/// <summary>
/// A vertical list in the place of a layer of a host animation: a grid of cells, each an animation of its own, that any
/// number of entries scrolls through.
/// </summary>
public class AeScrollView : Component
{
    /// <summary>A list as it comes with the game, to be placed below the screen's canvas.</summary>
    public static readonly Template Template = new("AeScrollView", Build<AeScrollView>);

    /// <summary>How much longer each line slides in than the one above it.</summary>
    public float MoveTime = .075f;

    /// <summary>From the object template: the content, and what lines and cells are copied from.</summary>
    public AeScrollRect Parent;
    public AeScrollLine Line;
    public AeScrollElement Element;

    const float SlideSeconds = .25f;
    const float SlideDistance = 1500;

    ScrollArea scroll_rect_;
    ScrollLines<AeScrollLine> line_list_;
    readonly List<IElementBase> elm_list_ = [];
    readonly List<AeScrollElement> ae_elm_list_ = [];
    Qv.AePlayer? ae_;
    int area_, col_ = 1;
    Vector2 node_size_;
    bool visible_ = true;

    /// <summary>The frame in which it was hidden.</summary>
    long hidden_ = -1;

    /// <summary>Of what has just given way to another list, while the screen stays.</summary>
    readonly Qv.Presence last_ = new();

    /// <summary>The entries, in display order.</summary>
    public List<IElementBase> ElmList => elm_list_;

    /// <summary>The cells; there are never more.</summary>
    public List<AeScrollElement> AeElmList => ae_elm_list_;

    /// <summary>Lines that the entries fill; an empty list counts one.</summary>
    public int RowMax => (elm_list_.Count - 1) / col_ + 1;

    public bool Ready => ae_elm_list_.TrueForAll(cell => cell.Ready);

    public bool Visible
    {
        get => visible_;
        set
        {
            if (IsSeen && !value) hidden_ = App.Frame;
            last_.Vanish();
            Object.Active = visible_ = value;
            line_list_.Entrance = null;
        }
    }

    /// <summary>
    /// Free space above the first line, for marks that stick out of their cells; set it before the entries are added.
    /// </summary>
    public float PaddingTop { get => line_list_.Top; set => line_list_.Top = value; }

    /// <summary>Draws what lies behind a line of cells, given the y of its middle; null for nothing.</summary>
    public Action<float>? BehindLine { get; set; }

    /// <summary>The list is pressed, or tapped, in this frame.</summary>
    public bool Push => ae_ != null && IsSeen && ae_[area_].Push;
    public bool Tap => ae_ != null && IsSeen && ae_[area_].Tap;

    bool IsSeen => visible_ && line_list_.Entrance == null;

    /// <summary>Makes the list of an object: its frame, and what lines and cells are copied from.</summary>
    public static void Build<T>(SceneObject root) where T : AeScrollView, new()
    {
        var area = ScrollFrame.Build(root);
        var view = root.Add<T>();
        view.Parent = area.Content!.Add<AeScrollRect>();
        view.Line = new SceneObject("Line", root) { Active = false }.Add<AeScrollLine>();
        view.Element = new SceneObject("Element", root) { Active = false }.Add<AeScrollElement>();
    }

    protected override void OnCreate()
    {
        scroll_rect_ = Object.Get<ScrollArea>()!;
        line_list_ = new(scroll_rect_);
        scroll_rect_.Changed += OnScroll;
        Object.Active = false;
    }

    /// <summary>Builds the cells, rows x columns, and takes the place of the host's layer.</summary>
    public void Init(Qv.AePlayer ae, int area, Id.Ae ae_id, Qv.Atlas atlas, float size_x, float size_y, int row,
        int col, Id.Ae[]? ae_child_id = null, Qv.Atlas[]? atlas_child = null)
    {
        Reset();
        ae_ = ae;
        area_ = area;
        col_ = col;
        node_size_ = new(size_x, size_y);
        ae.UpdatePos();
        var place = ae[area];
        Object.LocalPosition = new(place.Centre(), 0);
        line_list_.Fit(place.W, place.H);
        line_list_.ToTop();
        ae[area] = new AeLayerScrollRect { DispFunc_ = DispRect };

        line_list_.Span = size_y;
        var camera = ScrollFrame.CameraOf(Object);
        for (var i = 0; i < row; i++)
        {
            var line = Line.Copy(Parent.Object);
            line.Init(node_size_, col);
            line_list_.Lines.Add(line);
            for (var j = 0; j < col; j++)
            {
                var cell = Element.Copy(line.Object);
                cell.Init(ae_id, atlas, node_size_, camera, ae_child_id, atlas_child);
                line.Add(cell);
                ae_elm_list_.Add(cell);
            }
        }
        line_list_.SetLength(0);
    }

    public void Add(IElementBase element)
    {
        elm_list_.Add(element);
        line_list_.SetLength(line_list_.Top + node_size_.Y * RowMax);
    }

    public virtual void Clear()
    {
        elm_list_.Clear();
        line_list_.SetLength(0);
    }

    /// <summary>Back to the top, with the entries as they are now.</summary>
    public void ResetScrollPosition()
    {
        line_list_.ToTop();
        ApplyData();
    }

    /// <summary>The first entry in view, to begin the view with after the list has been filled anew.</summary>
    public int FirstInView
    {
        get => line_list_.First * col_;
        set
        {
            line_list_.ScrollTo(value / col_);
            ApplyData();
        }
    }

    /// <summary>The entry that an opened list begins with; it is brought into view.</summary>
    protected virtual int Beginning => 0;

    /// <summary>Fills the cells in view again.</summary>
    public virtual void ApplyData()
    {
        foreach (var element in elm_list_) element.AeElement = null;
        var index = line_list_.First * col_;
        foreach (var line in line_list_.Lines)
            foreach (var cell in line.AeList)
            {
                var element = index < elm_list_.Count ? elm_list_[index] : null;
                index++;
                if (!cell.Ready) continue;
                cell.ElementBase = element;
                element?.Apply(cell);
                cell.Ae.Visible = element != null;
            }
    }

    /// <summary>Once a frame, by the owner.</summary>
    public virtual void UpdateMain()
    {
        // An entry may fill the list anew.
        for (var i = 0; i < elm_list_.Count; i++)
            if (elm_list_[i].IsInit) elm_list_[i].UpdateMain();
            else if (elm_list_[i].Ready) elm_list_[i].Init();
    }

    /// <summary>The lines jump aside by the offset and slide back.</summary>
    public void MoveIn(float duration, float offset) => line_list_.Slide(offset, 0, duration, MoveTime);

    /// <summary>
    /// Once a frame while the owner is open: a hidden list comes in from the side as soon as its cells are loaded, and
    /// is seen when their pictures are there too. True when the owner may go on.
    /// </summary>
    public bool SlideIn()
    {
        // The cells still show what gives way.
        if (visible_ || !Ready || last_.IsFading) return visible_;
        Visible = true;
        foreach (var cell in ae_elm_list_) cell.FastIn();
        line_list_.ToTop();
        line_list_.Reveal(Beginning / col_);
        ApplyData();
        line_list_.Entrance = () => MoveIn(SlideSeconds, SlideDistance);
        return true;
    }

    /// <summary>It is neither drawn nor scrolled until <see cref="SlideIn"/>.</summary>
    public void Hide() => Visible = false;

    /// <summary>The same for a change on the screen: what shows now fades.</summary>
    public void GiveWay()
    {
        if (!visible_) return;
        var seen = IsSeen;
        Hide();
        if (!seen) return;
        last_.Arrive();
        last_.Go();
    }

    /// <summary>Scrolling on or off.</summary>
    public void ScrollEventSystem(bool active) => line_list_.Enable(active);

    protected override void OnDestroy()
    {
        foreach (var element in elm_list_) element.SafeDelete();
        Reset();
        ae_ = null;
    }

    void Reset()
    {
        foreach (var line in line_list_.Lines) line.Object.Destroy();
        line_list_.Lines.Clear();
        elm_list_.Clear();
        ae_elm_list_.Clear();
    }

    void OnScroll(Vector2 _)
    {
        if (line_list_.Follow()) ApplyData();
    }

    void DispRect(float x, float y, float w, float h)
    {
        Qv.Position4 place = new(x - w / 2, y - h / 2, w, h);
        if (visible_ || Qv.Presence.Keeps(hidden_)) line_list_.Disp(place, BehindLine);
        else if (last_.IsFading)
            using (last_.Draw()) line_list_.Disp(place, BehindLine);
    }
}
