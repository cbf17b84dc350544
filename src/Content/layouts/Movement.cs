namespace Content.Layouts;

/// <summary>
/// How a layer moves in the markers of its layout: clauses with properties that run from one value to another.
/// </summary>
public sealed class Movement
{
    sealed record Clause(
        string Marker, int From, int To, List<(char Property, float[] Values)> Changes, Func<float, float> Easing);

    static readonly Dictionary<string, Func<float, float>> Easings = new()
    {
        ["lin"] = u => u,
        ["out"] = u => 1 - MathF.Pow(1 - u, 3),
        ["wave"] = u => (1 - MathF.Cos(MathF.PI * u)) / 2,
        ["back"] = u => 1 + 2.7f * MathF.Pow(u - 1, 3) + 1.7f * MathF.Pow(u - 1, 2),
    };

    readonly List<Clause> clauses = [];

    /// <summary>
    /// Reads "fx NAME  MARKER a..b property from>to ... easing  MARKER ...".
    /// More values than two share the time evenly: "y 0>12>0" goes up and comes back.
    /// </summary>
    public static Movement Read(SourceLine line)
    {
        var movement = new Movement();
        var words = line.Words;
        for (var i = 2; i < words.Length; i++)
        {
            if (i + 4 > words.Length) throw line.Wrong("movement", "a movement is written as MARKER 0..10 y -46>0 out");
            var marker = words[i++];
            var (from, to) = line.Pair(words[i++], "..");
            var changes = new List<(char, float[])>();
            for (; i + 1 < words.Length && words[i].Length == 1; i += 2)
            {
                if (!"xysarwh".Contains(words[i])) throw line.Wrong("movement", $"there is no property {words[i]}");
                var values = words[i + 1].Split('>').Select(line.Number).ToArray();
                if (values.Length < 2) throw line.Wrong("movement", $"{words[i]} runs from one value to another: 0>1");
                changes.Add((words[i][0], values));
            }
            if (i >= words.Length || !Easings.TryGetValue(words[i], out var easing))
                throw line.Wrong(
                    "movement",
                    $"an easing ({string.Join(", ", Easings.Keys)}) belongs at the end of each marker's part");
            movement.clauses.Add(new(marker, (int)from, (int)to, changes, easing));
        }
        return movement;
    }

    /// <summary>Why the movement does not fit the markers, or null.</summary>
    public string? Misfit(IReadOnlyList<Formats.AnimationMarker> markers, int delay)
    {
        foreach (var clause in clauses)
        {
            var marker = markers.FirstOrDefault(m => m.Name == clause.Marker);
            if (marker == null) return $"the layout has no marker {clause.Marker}";
            if (marker.StartFrame + clause.To + delay > marker.EndFrame)
                return $"the movement ends after its marker {clause.Marker}";
            delay = 0;
        }
        return null;
    }

    /// <summary>
    /// Where the movement has brought a layer in a frame. The first clause counts from the beginning, the others from
    /// their marker on.
    /// </summary>
    public Pose At(int frame, IReadOnlyList<Formats.AnimationMarker> markers, int delay)
    {
        var pose = Pose.Still;
        foreach (var clause in clauses)
        {
            var start = markers.First(m => m.Name == clause.Marker).StartFrame;
            if (clause != clauses[0])
            {
                if (frame < start) continue;
                delay = 0;
            }
            var time = Math.Clamp(
                (frame - start - clause.From - delay) / (float)Math.Max(1, clause.To - clause.From), 0, 1);
            foreach (var (property, values) in clause.Changes)
            {
                var place = Math.Min((int)(time * (values.Length - 1)), values.Length - 2);
                pose.Set(property,
                    values[place] + (values[place + 1] - values[place])
                        * clause.Easing(time * (values.Length - 1) - place));
            }
        }
        return pose;
    }
}
