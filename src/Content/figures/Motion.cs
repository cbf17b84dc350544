using Formats;

namespace Content.Figures;

/// <summary>
/// The skeleton that all characters, or all enemies, share, its movements, and for what sizes it is made.
/// </summary>
public sealed class Motion
{
    public const string Source = "content/chara/motion.txt";

    /// <summary>
    /// A size of all figures: game units for one of theirs, pixels for one unit, and the width of the rim in units. It
    /// has these movements, or all when none is named.
    /// </summary>
    public sealed record Use(string Name, float Scale, float Detail, float Rim, params string[] Movements)
    {
        public bool Has(Anim anim) => Movements.Length == 0 || Movements.Contains(anim.Name);
    }

    /// <summary>A bone in figure space; without a place it sits at the hand of the right arm.</summary>
    public sealed record Bone(string Name, string Parent, float? X, float? Y, string[] Pictures);

    /// <summary>A movement of everybody, or only of those in a pose, or of one friend alone.</summary>
    public sealed record Anim(string Name, float Last, string? Only = null)
    {
        public readonly List<Track> Tracks = [];
        public readonly List<Swap> Swaps = [];
        public readonly List<(int Frame, string Name)> Events = [];
    }

    /// <summary>What a bone does. Several of one kind add up.</summary>
    public sealed record Track(string Bone, string What, List<(float Frame, float Value)> Keys);

    /// <summary>Another picture in a slot, from one frame on and until another.</summary>
    public sealed record Swap(string Slot, string Picture, float From, float Until);

    /// <summary>"lift" turns an arm to an angle, whatever the pose: 0 hangs down, 90 points outwards.</summary>
    public const string Lift = "lift";

    /// <summary>"OverArmL" is the arm once more, before all others.</summary>
    public const string Over = "Over";

    /// <summary>The value of an arm that is as its pose wants it.</summary>
    const string AsPosed = "-";

    static readonly string[] Changes = ["x", "y", "turn", "sx", "sy", Lift];

    public readonly List<Use> Uses = [];
    public readonly List<Bone> Bones = [];
    public readonly List<Anim> Anims = [];
    public readonly List<FigureFile.BoneEffect> Effects = [];

    /// <summary>Rare gestures, one of which each friend has for their own.</summary>
    public readonly List<Anim> Habits = [];

    /// <summary>Where the lines that follow belong to.</summary>
    Anim? current;

    /// <summary>Pictures from back to front.</summary>
    public string[] Order = [];

    public static Motion Read(Work work, string source = Source)
    {
        var motion = new Motion();
        foreach (var line in work.SourceLines(source)) motion.Read(work, line);
        return motion;
    }

    /// <summary>
    /// The movements of a figure that goes by these names, the closest first: its own take the place of its pose's, and
    /// those the place of everybody's.
    /// </summary>
    public List<Anim> Of(string[] names) =>
        [.. names.Append(null)
            .SelectMany(name => Anims.Where(anim => anim.Only == name))
            .DistinctBy(anim => anim.Name)];

    void Read(Work work, SourceLine line)
    {
        var words = line.Words;
        SourceError Wrong(string form) => line.Wrong("movement", $"the line is written as {form}");
        switch (words[0])
        {
            case "figures":
                if (words.Length < 5) throw Wrong("figures NAME scale=1 draw=1 rim=5 MOVEMENT ...");
                Uses.Add(new(
                    words[1],
                    Option(line, words[2], "scale"),
                    Option(line, words[3], "draw"),
                    Option(line, words[4], "rim"),
                    words[5..]));
                break;
            case "bone":
                var atHand = words.Length > 3 && words[3] == "hand";
                if (words.Length < (atHand ? 4 : 5) || words[2] != "-" && !Bones.Exists(b => b.Name == words[2]))
                    throw Wrong("bone NAME PARENT x y PICTURE ..., parents first");
                Bones.Add(new(
                    words[1],
                    words[2],
                    atHand ? null : line.Number(words[3]),
                    atHand ? null : line.Number(words[4]),
                    words[(atHand ? 4 : 5)..]));
                break;
            case "draw":
                Order = words[1..];
                break;
            case "bonefx":
                if (words.Length < 5
                    || !Bones.Exists(b => b.Name == words[1])
                    || words.Skip(5).Any(word => word is not ("turns" or "hidden" or "layer=Back")))
                    throw Wrong("bonefx BONE EFFECT scale=1 offset=0,0, then any of: turns hidden layer=Back");
                var offset = line.Pair(words[4].Replace("offset=", ""), ",");
                Effects.Add(new()
                {
                    Bone = words[1],
                    Effect = words[2],
                    Scale = Option(line, words[3], "scale"),
                    X = offset.First,
                    Y = offset.Second,
                    Turns = words.Skip(5).Contains("turns"),
                    Hidden = words.Skip(5).Contains("hidden"),
                    SortingLayer = words.Skip(5).Contains("layer=Back") ? "Back" : "Default",
                });
                break;
            case "anim":
                if (words.Length is not (3 or 4)) throw Wrong("anim NAME 60, then a pose or a friend's id");
                var only = words.ElementAtOrDefault(3);
                if (only != null
                    && !Character.ReadAll(work).Exists(friend => only == friend["id"] || only == friend["pose"]))
                    throw line.Wrong("movement", $"{only} is neither a pose nor a friend's id");
                Anims.Add(current = new(words[1], line.Whole(words[2], 1), only));
                break;
            case "habit":
                if (words.Length != 3) throw Wrong("habit NAME 40");
                Habits.Add(current = new(words[1], line.Whole(words[2], 1)));
                break;
            default:
                ReadTrack(line, current ?? throw Wrong("anim NAME 60 before its tracks"));
                break;
        }
    }

    void ReadTrack(SourceLine line, Anim anim)
    {
        var words = line.Words;
        if (words[0] == "event")
        {
            if (words.Length != 3 || !Bones.Exists(b => b.Name == words[2]))
                throw line.Wrong("movement", "an event is written as event FRAME BONE");
            anim.Events.Add((line.Whole(words[1], 0, (int)anim.Last), words[2]));
        }
        else if (words[0] == "swap")
        {
            if (words.Length != 4 || !Order.Contains(words[1]))
                throw line.Wrong("movement", "a swap is written as swap PICTURE OTHER 4..30");
            var (from, last) = line.Pair(words[3], "..");
            anim.Swaps.Add(new(words[1], words[2], from, last + 1));
        }
        else if (words[0] == "over")
        {
            if (words.Length < 3 || words[1..^1].Except(Order).Any())
                throw line.Wrong("movement", "what comes before all others is written as over PICTURE ... 4..30");
            var (from, last) = line.Pair(words[^1], "..");
            anim.Swaps.AddRange(words[1..^1].Select(picture => new Swap(Over + picture, picture, from, last + 1)));
        }
        else
        {
            if (words.Length < 3 || !Bones.Exists(b => b.Name == words[0]) || !Changes.Contains(words[1]))
                throw line.Wrong("movement", $"a track is written as BONE {string.Join('|', Changes)} 0:0 30:3");
            var keys = words[2..].Select(word => Key(line, word, words[1] == Lift)).ToList();
            if (keys.Zip(keys.Skip(1)).Any(pair => pair.First.Frame >= pair.Second.Frame) || keys[^1].Frame > anim.Last)
                throw line.Wrong("movement", "the frames do not rise up to the last one");
            anim.Tracks.Add(new(words[0], words[1], keys));
        }
    }

    static (float Frame, float Value) Key(SourceLine line, string word, bool isLift) =>
        isLift && word.EndsWith(":" + AsPosed, StringComparison.Ordinal)
            ? (line.Number(word[..^2]), float.NaN)
            : line.Pair(word, ":");

    static float Option(SourceLine line, string word, string name) =>
        word.StartsWith(name + "=", StringComparison.Ordinal)
            ? line.Number(word[(name.Length + 1)..])
            : throw line.Wrong("option", $"{name}= is missing");
}
