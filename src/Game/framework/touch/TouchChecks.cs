using System.Numerics;

namespace Qv;

// Whether a finger did something inside a shape. Shapes: a box around its centre, a rectangle, four corners, a circle.
public static partial class Touch
{
    /// <summary>The finger is down on the shape.</summary>
    public static bool CheckPush(float x, float y, float w, float h, int no) => Now(Push(no), new Box(x, y, w, h), no);
    public static bool CheckPush(in Rect rect, int no) => Now(Push(no), rect, no);
    public static bool CheckPush(in Position4 pos, int no) => Now(Push(no), pos, no);
    public static bool CheckPush(float x, float y, float radius, int no) => Now(Push(no), new Circle(x, y, radius), no);

    /// <summary>The finger went down on the shape in this frame.</summary>
    public static bool CheckEdge(float x, float y, float w, float h, int no) => Now(Edge(no), new Box(x, y, w, h), no);
    public static bool CheckEdge(in Rect rect, int no) => Now(Edge(no), rect, no);
    public static bool CheckEdge(in Position4 pos, int no) => Now(Edge(no), pos, no);
    public static bool CheckEdge(float x, float y, float radius, int no) => Now(Edge(no), new Circle(x, y, radius), no);

    /// <summary>
    /// The finger was lifted after a tap that began and ended on the shape. A second press right after the first taps
    /// only the same <paramref name="target"/>: the button or figure that has the shape, or null for any place.
    /// </summary>
    public static bool CheckTap(float x, float y, float w, float h, int no, object? target = null) =>
        Taps(new Box(x, y, w, h), no, target);
    public static bool CheckTap(in Rect rect, int no, object? target = null) => Taps(rect, no, target);
    public static bool CheckTap(in Position4 pos, int no, object? target = null) => Taps(pos, no, target);
    public static bool CheckTap(float x, float y, float radius, int no) => Taps(new Circle(x, y, radius), no, null);

    /// <summary>The finger went down on the shape and is there now; lifted, it would tap.</summary>
    public static bool CheckTapPush(float x, float y, float w, float h, int no, object? target = null) =>
        MayTap(new Box(x, y, w, h), no, target);
    public static bool CheckTapPush(in Rect rect, int no, object? target = null) => MayTap(rect, no, target);
    public static bool CheckTapPush(in Position4 pos, int no, object? target = null) => MayTap(pos, no, target);
    public static bool CheckTapPush(float x, float y, float radius, int no) =>
        MayTap(new Circle(x, y, radius), no, null);

    /// <summary>The finger has been held on the shape for the long-tap time.</summary>
    public static bool CheckLongTap(float x, float y, float w, float h, int no) =>
        Both(HeldLong(no), new Box(x, y, w, h), no);
    public static bool CheckLongTap(in Rect rect, int no) => Both(HeldLong(no), rect, no);
    public static bool CheckLongTap(in Position4 pos, int no) => Both(HeldLong(no), pos, no);
    public static bool CheckLongTap(float x, float y, float radius, int no) =>
        Both(HeldLong(no), new Circle(x, y, radius), no);

    /// <summary>The finger was lifted after a journey that began on the shape.</summary>
    public static bool CheckFlick(float x, float y, float w, float h, int no) =>
        Start(Flicked(no), new Box(x, y, w, h), no);
    public static bool CheckFlick(in Rect rect, int no) => Start(Flicked(no), rect, no);
    public static bool CheckFlick(in Position4 pos, int no) => Start(Flicked(no), pos, no);
    public static bool CheckFlick(float x, float y, float radius, int no) =>
        Start(Flicked(no), new Circle(x, y, radius), no);

    /// <summary>The finger is on a journey that began on the shape, and nobody follows it yet.</summary>
    public static bool CheckDrag(float x, float y, float w, float h, int no) =>
        Start(Dragged(no), new Box(x, y, w, h), no);
    public static bool CheckDrag(in Rect rect, int no) => Start(Dragged(no), rect, no);
    public static bool CheckDrag(in Position4 pos, int no) => Start(Dragged(no), pos, no);
    public static bool CheckDrag(float x, float y, float radius, int no) =>
        Start(Dragged(no), new Circle(x, y, radius), no);

    static bool Taps<T>(in T shape, int no, object? target) where T : struct, IShape =>
        Both(End(no), shape, no) && Press(no).Taps(target ?? anywhere_);

    static bool MayTap<T>(in T shape, int no, object? target) where T : struct, IShape =>
        Both(Push(no) && Press(no).IsTap, shape, no) && Press(no).IsFor(target ?? anywhere_);

    static bool HeldLong(int no) => LongTap(no) && Push(no);

    static bool Flicked(int no) => End(no) && !Press(no).IsTap && !Cancelled(no);

    // Lifted, a press that nobody has taken yet is rather a tap.
    static bool Dragged(int no) => Push(no) && Press(no).Drags(Vector2.One) && !(End(no) && Press(no).IsTap);

    static bool Now<T>(bool did, in T shape, int no) where T : struct, IShape => did && shape.CheckHit(X(no), Y(no));

    static bool Start<T>(bool did, in T shape, int no) where T : struct, IShape =>
        did && shape.CheckHit(StartX(no), StartY(no));

    static bool Both<T>(bool did, in T shape, int no) where T : struct, IShape =>
        Now(did, shape, no) && Start(did, shape, no);

    /// <summary>Around its centre; the upper edge lies outside.</summary>
    readonly record struct Box(float X, float Y, float W, float H) : IShape
    {
        public bool CheckHit(float x, float y) => X - W / 2 <= x && x <= X + W / 2 && Y - H / 2 <= y && y < Y + H / 2;
    }

    readonly record struct Circle(float X, float Y, float Radius) : IShape
    {
        public bool CheckHit(float x, float y) => (x - X) * (x - X) + (y - Y) * (y - Y) <= Radius * Radius;
    }
}
