using System.Numerics;
using Engine;

namespace PlayHost;

// What a player does with finger, wheel and keys. Layers are named as in their layouts; places are in virtual units,
// with the origin in the middle of the screen and y upwards.
public partial class GameHost
{
    /// <summary>A list that never stops loading or moving is touched all the same after so many steps.</summary>
    const int LongestSettling = 90;

    /// <summary>The phases of a tap, and how far the finger has drifted in each, in units.</summary>
    static readonly (TouchPhase Phase, Vector2 Drift)[] tap =
    [
        (TouchPhase.Began, default), (TouchPhase.Moved, new(3, -2)), (TouchPhase.Ended, new(5, -3)),
    ];

    /// <summary>Where the finger is while it is held.</summary>
    Vector2 finger;

    /// <summary>
    /// The layer, as soon as its screen takes touches: a player doesn't wait for more. A name that no layout has fails
    /// at once.
    /// </summary>
    public Qv.AeLayer Layer(string name)
    {
        if (!Shown.IsLayerName(name)) throw Failure($"No layout has a layer {name}.");
        Until(() => IsIdle && Shown.Find(name) != null, $"{name} can be tapped");
        // A hand needs at least a frame; meanwhile lists and switches learn that a dialog above them has closed.
        Step();
        Until(() => Shown.Find(name) != null, $"{name} can be tapped");
        return Shown.Find(name)!;
    }

    /// <summary>As a hand taps: the finger drifts before it is lifted.</summary>
    public override EngineHost Tap(float x, float y, int finger = 0)
    {
        var unit = MathF.Min(Window.Width / 1920f, Window.Height / 1080f);
        foreach (var (phase, drift) in tap)
        {
            Platform.Touch(finger, phase, x + drift.X * unit, y + drift.Y * unit);
            Step();
        }
        return Step();
    }

    /// <summary>Taps the middle of a layer.</summary>
    public GameHost Tap(string layer) => Tap(Layer(layer));

    /// <summary>Taps at once, without waiting for anything.</summary>
    public GameHost Tap(Qv.AeLayer layer) => Tap(Shown.Middle(layer));

    public GameHost Tap(Vector2 place)
    {
        var (x, y) = Pixels(place);
        Tap(x, y);
        return this;
    }

    public GameHost LongPress(string layer) => LongPress(Layer(layer));

    public GameHost LongPress(Qv.AeLayer layer) =>
        Press(Shown.Middle(layer)).Wait(Qv.Define.LONG_TAP_TIME + .1f).Release();

    /// <summary>
    /// Puts the finger down and keeps it there: go on with <see cref="MoveTo(Vector2, int)"/> and
    /// <see cref="Release"/>.
    /// </summary>
    public GameHost Press(string layer) => Press(Shown.Middle(Layer(layer)));

    public GameHost Press(Vector2 place) => Report(TouchPhase.Began, place);

    public GameHost MoveBy(float x, float y, int steps = 6) => MoveTo(finger + new Vector2(x, y), steps);

    /// <summary>Moves the held finger.</summary>
    public GameHost MoveTo(Vector2 place, int steps = 6)
    {
        var from = finger;
        for (var i = 1; i <= steps; i++) Report(TouchPhase.Moved, Vector2.Lerp(from, place, (float)i / steps));
        return this;
    }

    /// <summary>Lifts the finger. Right after a move that is a fling; <see cref="Wait"/> before it for none.</summary>
    public GameHost Release() => Report(TouchPhase.Ended, finger);

    /// <summary>A second finger comes and goes while the first one is held.</summary>
    public GameHost TouchBeside()
    {
        Platform.Touch(1, TouchPhase.Began, 100, 100);
        Step(3);
        Platform.Touch(1, TouchPhase.Ended, 100, 100);
        Step(2);
        return this;
    }

    /// <summary>Turns the wheel, away from the player for plus, with the pointer at that place.</summary>
    public GameHost Wheel(float notches, Vector2 place = default)
    {
        var (x, y) = Pixels(place);
        Platform.Point(x, y);
        Platform.TurnWheel(notches);
        // The pinch that the wheel makes lasts some steps longer.
        return Wait(.4f);
    }

    /// <summary>
    /// A layer of the cell that shows an entry, counted from 0, of the topmost list whose cells have that layer.
    /// The list is dragged until the layer is in view.
    /// </summary>
    public Qv.AeLayer Entry(int index, string layer)
    {
        Until(() => IsIdle && ShownList.Find(layer) != null, $"a list with {layer} takes touches");
        var list = ShownList.Find(layer);
        if (index >= list!.Count) throw Failure($"The list has {list.Count} entries, not {index + 1}.");
        for (var drags = 0; ; drags++)
        {
            UntilStill(list);
            var way = list.WayTo(index, layer);
            if (way == default) return list.Cell(index)![layer];
            if (drags > list.Count) throw Failure($"Entry {index} doesn't come into view.");
            Press(list.Middle - way / 2).MoveTo(list.Middle + way / 2).Wait(.4f).Release();
        }
    }

    public GameHost TapEntry(int index, string layer) => Tap(Entry(index, layer));

    public GameHost LongPressEntry(int index, string layer) => LongPress(Entry(index, layer));

    /// <summary>Taps a field, types into it and ends the entry.</summary>
    public GameHost Fill(string field, string text)
    {
        Tap(field).Until(() => TakesText);
        Type(text);
        Enter().Step(2);
        return this;
    }

    /// <summary>Presses the right button of the message window, or the only one; or the left one.</summary>
    public GameHost Answer(bool right = true)
    {
        _ = Message;
        Fingers.Answer(this, right);
        return this;
    }

    /// <summary>Reports the held finger, in pixels.</summary>
    protected virtual void Touch(TouchPhase phase, float x, float y) => Platform.Touch(0, phase, x, y);

    void UntilStill(ShownList list)
    {
        float before;
        var steps = 0;
        do
        {
            before = list.Pose;
            Step(2);
        }
        while ((list.Pose != before || !IsIdle) && steps++ < LongestSettling);
    }

    GameHost Report(TouchPhase phase, Vector2 place)
    {
        finger = place;
        var (x, y) = Pixels(place);
        Touch(phase, x, y);
        Step();
        return this;
    }

    static (float X, float Y) Pixels(Vector2 place)
    {
        Qv.Graphic.ChangePositionVirtualToOrginal(ref place.X, ref place.Y);
        return (place.X, place.Y);
    }
}
