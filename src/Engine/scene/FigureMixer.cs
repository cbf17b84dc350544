using Formats;

namespace Engine;

/// <summary>One track of a figure: the movement that plays, the one that it replaces, and those that wait.</summary>
sealed class FigureMixer
{
    readonly Queue<FigureTrackEntry> waiting = [];
    FigureTrackEntry? before;

    public FigureTrackEntry? Now { get; private set; }

    public void Play(FigureTrackEntry entry)
    {
        waiting.Clear();
        Begin(entry);
    }

    public void Queue(FigureTrackEntry entry)
    {
        if (Now == null) Begin(entry);
        else waiting.Enqueue(entry);
    }

    public void Advance(float seconds, List<FigureFile.Event> events)
    {
        if (Now == null) return;
        var ended = Now.Advance(seconds, events);
        // A loop hands over where a round ends; one that has ended does so as soon as the next may begin.
        if ((ended || Now.Complete && !Now.Loop) && waiting.TryPeek(out var next) && Now.Age >= next.Delay)
            Begin(waiting.Dequeue());
    }

    /// <summary>Adds the movement to the pose: five channels for each bone.</summary>
    public void Apply(float[] pose)
    {
        if (Now == null) return;
        var weight = before == null ? 1 : Now.Weight;
        if (weight < 1) Apply(before!, 1 - weight, pose);
        else before = null;
        Apply(Now, weight, pose);
    }

    public void Show(int[] pictures)
    {
        if (Now?.Movement == null) return;
        foreach (var swap in Now.Movement.Swaps)
            if (swap.Time <= Now.Time) pictures[swap.Slot] = swap.Picture;
    }

    void Begin(FigureTrackEntry entry)
    {
        before = Now;
        Now = entry;
    }

    static void Apply(FigureTrackEntry entry, float weight, float[] pose)
    {
        if (entry.Movement == null) return;
        foreach (var track in entry.Movement.Tracks)
        {
            ref var value = ref pose[track.Bone * 5 + (int)track.Channel];
            if (track.Channel >= FigureFile.Channel.ScaleX) value *= 1 + (track.At(entry.Time) - 1) * weight;
            else value += track.At(entry.Time) * weight;
        }
    }
}
