using System.Globalization;

namespace Content.Figures;

/// <summary>
/// What is a friend's own in how they stand and walk: their tempo, a gesture that comes now and then, and the moment at
/// which they begin, so that two side by side never move in step.
/// </summary>
/// <param name="Tempo">1 = as the movements are written.</param>
/// <param name="Start">Which part of a round has passed at the beginning, from 0 to 1.</param>
public sealed record Manner(float Tempo, Motion.Anim Habit, float Start)
{
    /// <summary>The columns of characters.txt that change no drawing.</summary>
    public static readonly string[] Columns = ["tempo", "habit"];

    public static Manner Of(Character friend, Motion motion)
    {
        var habit = motion.Habits.Find(habit => habit.Name == friend["habit"])
            ?? throw friend.Wrong($"motion.txt has no habit {friend["habit"]}");
        var tempo = friend.Number("tempo");
        if (tempo is < 50 or > 200) throw friend.Wrong("a tempo lies between 50 and 200 percent");
        // The golden section spreads neighbouring ids widely.
        var start = friend.Number("id") * .618034 % 1;
        return new(tempo / 100, habit, (float)start);
    }

    public Motion.Anim Make(Motion.Anim anim) => anim.Name switch
    {
        "IDLE" => Stand(anim),
        "WALK" => Repeat(anim),
        _ => anim,
    };

    /// <summary>With the habit in the middle of the second round.</summary>
    Motion.Anim Stand(Motion.Anim idle)
    {
        var stand = Repeat(idle);
        var begin = (1.5f - Start) * idle.Last - Habit.Last / 2;
        stand.Tracks.AddRange(Habit.Tracks.Select(track =>
            track with { Keys = [.. track.Keys.Select(key => Later(key, begin))] }));
        var swaps = Habit.Swaps.Select(swap => Later(swap, begin)).ToList();
        // Eyes that the habit shuts don't blink.
        stand.Swaps.RemoveAll(swap =>
            swaps.Exists(own => own.Slot == swap.Slot && own.From <= swap.Until && swap.From <= own.Until));
        stand.Swaps.AddRange(swaps);
        return stand;
    }

    /// <summary>Two rounds.</summary>
    Motion.Anim Repeat(Motion.Anim anim)
    {
        var repeated = new Motion.Anim(anim.Name, 2 * anim.Last / Tempo);
        // More rounds than are seen, since it begins and ends in the midst of one.
        var begins = Enumerable.Range(-1, 5).Select(round => (round - Start) * anim.Last).ToList();
        foreach (var track in anim.Tracks)
        {
            // Where the last key is the first one of the next round, it is needed once.
            var keys = track.Keys[^1].Frame == anim.Last ? track.Keys[1..] : track.Keys;
            repeated.Tracks.Add(track with
            {
                Keys = [.. begins.SelectMany(begin => keys.Select(key => Later(key, begin)))],
            });
        }
        repeated.Swaps.AddRange(begins
            .SelectMany(begin => anim.Swaps.Select(swap => Later(swap, begin)))
            .Where(swap => swap.Until > 0 && swap.From <= repeated.Last));
        return repeated;
    }

    (float Frame, float Value) Later((float Frame, float Value) key, float begin) =>
        ((key.Frame + begin) / Tempo, key.Value);

    Motion.Swap Later(Motion.Swap swap, float begin) =>
        swap with { From = (swap.From + begin) / Tempo, Until = (swap.Until + begin) / Tempo };
}
