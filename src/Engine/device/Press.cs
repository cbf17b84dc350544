using System.Numerics;

namespace Engine;

/// <summary>
/// What the press of a finger has become. It is a tap until somebody takes it: once it has travelled farther than a
/// hand trembles, the list, page, card or map under its beginning may take it and follow the finger from there. The
/// game and the toolkit both ask here, so a press is never two things at once. Places are in device pixels.
/// </summary>
public sealed class Press
{
    /// <summary>How far a hand trembles or drifts in a click: so many pixels, and on a large screen so many units.</summary>
    const float Tremor = 10;

    /// <summary>Units from its beginning beyond which a press is no tap, even if nobody has taken it.</summary>
    public const float TapReach = 64;

    /// <summary>Seconds of the last movement that make the speed, and seconds of rest after which there is none.</summary>
    const double Measured = .05, Rest = .1;

    /// <summary>A speed can't be told from less time than a mouse needs for a few reports.</summary>
    const double Shortest = .02;

    static readonly Press[] all = [.. Enumerable.Range(0, Input.Fingers).Select(_ => new Press())];

    /// <summary>The last places that the finger came to, oldest overwritten, and when.</summary>
    readonly (Vector2 Place, double Time)[] way = new (Vector2, double)[64];

    int places;
    double last;
    float farthest;
    bool stopped;

    /// <summary>The press of a finger that is down, or else its last one.</summary>
    public static Press Of(int finger) => all[finger];

    public Vector2 Start { get; private set; }

    public Vector2 Place { get; private set; }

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

    /// <summary>From now on it belongs to the caller, and taps nothing.</summary>
    public void Take() => Taken = true;

    /// <summary>It has stopped something that moved: it taps nothing, but may still drag.</summary>
    public void Stop() => stopped = true;

    internal static void Reset()
    {
        foreach (var press in all) press.Begin(default, 0);
    }

    internal void Begin(Vector2 place, double time)
    {
        Start = Place = place;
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
