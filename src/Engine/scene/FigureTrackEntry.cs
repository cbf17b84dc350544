using Formats;

namespace Engine;

/// <summary>An animation playing on one track of a figure.</summary>
public sealed class FigureTrackEntry
{
    public string Name { get; internal init; } = "";
    public bool Loop { get; internal init; }

    /// <summary>
    /// Place within the movement in seconds; settable. Begins anew with each round of a loop, and stays at
    /// <see cref="End"/> otherwise.
    /// </summary>
    public float Time { get; set; }

    /// <summary>Length in seconds.</summary>
    public float End { get; internal init; }

    /// <summary>Has reached its end at least once.</summary>
    public bool Complete { get; internal set; }

    /// <summary>Null for the empty one, which leaves the figure at rest.</summary>
    internal FigureFile.Movement? Movement { get; init; }

    /// <summary>Seconds after the start of the one before, at the earliest.</summary>
    internal float Delay { get; init; }

    /// <summary>Seconds over which it takes the place of the one before.</summary>
    internal float Mix { get; init; }

    /// <summary>Seconds since its start, over all rounds.</summary>
    internal float Age { get; private set; }

    /// <summary>Share in the pose, from 0 to 1.</summary>
    internal float Weight => Age >= Mix ? 1 : Age / Mix;

    /// <summary>
    /// Moves on, collects the events on the way, and says whether it has come to its end in doing so.
    /// </summary>
    internal bool Advance(float seconds, List<FigureFile.Event> events)
    {
        // Events of time 0 belong to the first step.
        var from = Age == 0 && Time == 0 ? -1 : Time;
        Age += seconds;
        Time += seconds;
        if (Time < End || Complete && !Loop)
        {
            Time = Math.Min(Time, End);
            Collect(from, Time, events);
            return false;
        }
        Complete = true;
        Collect(from, End, events);
        if (!Loop || End <= 0) Time = End;
        else
        {
            // A long step may skip whole rounds, whose events nobody misses.
            Time %= End;
            Collect(-1, Time, events);
        }
        return true;
    }

    void Collect(float after, float until, List<FigureFile.Event> events)
    {
        if (Movement == null) return;
        foreach (var key in Movement.Events)
            if (key.Time > after && key.Time <= until) events.Add(key);
    }
}
