using System.Numerics;

namespace Engine;

/// <summary>
/// What the press of a finger has become. It is a tap until somebody takes it: once it has travelled farther than a
/// hand trembles, the list, page, card or map under its beginning may take it and follow the finger from there. The
/// game and the toolkit both ask here, so a press is never two things at once. Places are in device pixels.
/// <para>
/// A press is meant for what was there when it came down. So it belongs to whoever listened then, and a second one
/// right behind it taps nothing but what the first has tapped.
/// </para>
/// </summary>
public sealed class Press
{
    /// <summary>How far a hand trembles or drifts in a click: so many pixels, and on a large screen so many units.</summary>
    const float Tremor = 10;

    /// <summary>Units from its beginning beyond which a press is no tap, even if nobody has taken it.</summary>
    public const float TapReach = 64;

    /// <summary>
    /// Seconds in which nobody can read what a press has brought, and units within which the next one is on the same
    /// place.
    /// </summary>
    const float Reading = .35f, SamePlace = 32;

    /// <summary>Seconds of the last movement that make the speed, and seconds of rest after which there is none.</summary>
    const double Measured = .05, Rest = .1;

    /// <summary>A speed can't be told from less time than a mouse needs for a few reports.</summary>
    const double Shortest = .02;

    static readonly Press[] all = [.. Enumerable.Range(0, Input.Fingers).Select(_ => new Press())];

    /// <summary>The last places that the finger came to, oldest overwritten, and when.</summary>
    readonly (Vector2 Place, double Time)[] way = new (Vector2, double)[64];

    /// <summary>What the last tap was for. A layer may have been asked together with the screen around it.</summary>
    readonly List<object> tapped = [];

    int places;
    double last, began;
    float farthest;
    bool stopped;

    /// <summary>Where and when the press began that has made the last tap, and whose it was.</summary>
    (Vector2 Place, double Time, object? Owner) tap = (default, double.NegativeInfinity, null);

    /// <summary>The last step in which the last tap was still being answered.</summary>
    long spent = -2;

    /// <summary>It follows a tap so soon that only the same may be tapped again.</summary>
    bool repeats;

    /// <summary>Says who listens to the player now; null when nobody does.</summary>
    public static Func<object?>? Listener { get; set; }

    /// <summary>The press of a finger that is down, or else its last one.</summary>
    public static Press Of(int finger) => all[finger];

    public Vector2 Start { get; private set; }

    public Vector2 Place { get; private set; }

    /// <summary>Who listened when the finger came down. Nobody else may be tapped, dragged or held by it.</summary>
    public object? Owner { get; private set; }

    /// <summary>Somebody follows the finger.</summary>
    public bool Taken { get; private set; }

    /// <summary>Lifted now, it would be a tap.</summary>
    public bool IsTap => !Taken && !stopped && farthest * Canvas.Unit <= TapReach;

    /// <summary>
    /// Pixels a second at the end of its movement, the same whether the finger was lifted in the step of its last
    /// movement or a little later.
    /// </summary>
    public Vector2 Speed
    {
        get
        {
            if (places < 2) return default;
            var end = way[(places - 1) % way.Length];
            if (last - end.Time > Rest) return default;
            var from = end;
            for (var i = places - 2; i >= Math.Max(places - way.Length, 0); i--)
            {
                // Rather one long way than none: a slow machine reports seldom.
                if (from != end && end.Time - way[i % way.Length].Time > Measured) break;
                from = way[i % way.Length];
            }
            return (end.Place - from.Place) / (float)Math.Max(end.Time - from.Time, Shortest);
        }
    }

    /// <summary>Whether it has travelled along these axes and may still be taken.</summary>
    public bool Drags(Vector2 axes) =>
        !Taken && ((Place - Start) * axes).Length() > Tremor * Math.Max(1, 1 / Canvas.Unit);

    /// <summary>The button or whatever else the last tap was for.</summary>
    public object? Tapped => tapped.LastOrDefault();

    /// <summary>Whether it is meant for this button, or whatever else can be tapped.</summary>
    public bool IsFor(object target) => !repeats || tapped.Contains(target);

    /// <summary>Whether it taps this, now that it is lifted there.</summary>
    public bool Taps(object target)
    {
        if (!IsTap || !IsFor(target)) return false;
        if (!repeats && tap.Time != began) tapped.Clear();
        tap = (Start, began, Owner);
        if (!tapped.Contains(target)) tapped.Add(target);
        return true;
    }

    /// <summary>
    /// Called in each step in which the last tap is still being answered: a second press on its place taps nothing,
    /// unless something else has come there.
    /// </summary>
    public void Spend()
    {
        spent = App.Frame;
        tapped.Clear();
    }

    /// <summary>Its owner lets it through to another one.</summary>
    public void PassTo(object? receiver) => Owner = receiver;

    /// <summary>From now on it belongs to the caller, and taps nothing.</summary>
    public void Take() => Taken = true;

    /// <summary>It has stopped something that moved: it taps nothing, but may still drag.</summary>
    public void Stop() => stopped = true;

    internal static void Reset()
    {
        Listener = null;
        for (var i = 0; i < all.Length; i++) all[i] = new();
    }

    internal void Begin(Vector2 place, double time)
    {
        Owner = Listener?.Invoke();
        repeats = Vector2.Distance(place, tap.Place) * Canvas.Unit <= SamePlace
            && (time - tap.Time < Reading || Owner == tap.Owner && App.Frame <= spent + 1);
        Start = Place = place;
        began = time;
        Taken = stopped = false;
        farthest = 0;
        places = 0;
        Note(place, time);
    }

    internal void Move(Vector2 place, double time)
    {
        last = time;
        if (place == Place) return;
        Place = place;
        farthest = Math.Max(farthest, Vector2.Distance(Start, place));
        Note(place, time);
    }

    /// <summary>The window was left: the press is nothing any more.</summary>
    internal void Cancel()
    {
        Taken = true;
        places = 0;
    }

    void Note(Vector2 place, double time)
    {
        way[places++ % way.Length] = (place, time);
        last = time;
    }
}
