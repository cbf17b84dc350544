namespace Formats;

/// <summary>
/// A character figure: its pictures in one atlas, its bones and its movements. Lengths in units of the pictures, y up
/// from the ground point.
/// </summary>
public sealed class FigureFile : IFields
{
    const string Mark = "Figure1";

    public string Name = "";

    /// <summary>An <see cref="AtlasFile"/> with all pictures.</summary>
    public byte[] Atlas = [];

    /// <summary>Game units for one unit of the figure.</summary>
    public float Scale = 1;

    /// <summary>Bounds in the resting pose.</summary>
    public float X, Y, Width, Height;

    /// <summary>Parents before their children.</summary>
    public Bone[] Bones = [];

    /// <summary>Places for pictures, back to front.</summary>
    public Slot[] Slots = [];

    public Movement[] Movements = [];

    /// <summary>Effects that hang on bones all the time.</summary>
    public BoneEffect[] Effects = [];

    public static FigureFile Read(byte[] bytes)
    {
        var figure = Fields.Read<FigureFile>("figure", Mark, bytes);
        figure.Check();
        return figure;
    }

    public byte[] Write()
    {
        Check();
        return Fields.Write(Mark, this);
    }

    void IFields.Transfer(Fields file)
    {
        file.Do(ref Name);
        file.Do(ref Atlas);
        file.Do(ref Scale);
        file.Do(ref X, ref Y, ref Width, ref Height);
        file.List(ref Bones);
        file.List(ref Slots);
        file.List(ref Movements);
        file.List(ref Effects);
    }

    /// <summary>Every number that points to a bone, a slot or a picture must lead somewhere.</summary>
    void Check()
    {
        for (var i = 0; i < Bones.Length; i++)
            Demand(Bones[i].Parent >= -1 && Bones[i].Parent < i, $"bone {Bones[i].Name} stands before its parent");
        Demand(Slots.All(slot => IsBone(slot.Bone)), "a picture hangs on no bone");
        foreach (var movement in Movements)
        {
            Demand(movement.Tracks.All(track => IsBone(track.Bone) && track.Times.Length == track.Values.Length),
                $"{movement.Name} moves no bone, or keys lack their time");
            Demand(movement.Swaps.All(swap => swap.Slot >= 0
                && swap.Slot < Slots.Length
                && swap.Picture >= 0
                && swap.Picture < Slots[swap.Slot].Pictures.Length),
                $"{movement.Name} shows a picture that does not exist");
        }

        bool IsBone(int bone) => bone >= 0 && bone < Bones.Length;
    }

    void Demand(bool truth, string otherwise)
    {
        if (!truth)
            throw new DamagedFileException("figure " + Name, otherwise);
    }

    public sealed class Bone : IFields
    {
        public string Name = "";
        public int Parent = -1;

        /// <summary>
        /// Pivot, and the resting pose in degrees counter-clockwise, before any movement; pictures are given unturned.
        /// </summary>
        public float X, Y, Turn;

        /// <summary>Follows the place of its parent but not its turn, like a cup that is held level.</summary>
        public bool Upright;

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Name);
            file.Do(ref Parent);
            file.Do(ref X, ref Y);
            file.Do(ref Turn);
            file.Do(ref Upright);
        }
    }

    /// <summary>
    /// A picture on a bone, and others that can take its place, like closed eyes; the first one shows at rest.
    /// </summary>
    public sealed class Slot : IFields
    {
        public string Name = "";
        public int Bone;
        public Picture[] Pictures = [];

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Name);
            file.Do(ref Bone);
            file.List(ref Pictures);
        }
    }

    /// <summary>Lower left and upper right corner at rest and in the texture.</summary>
    public sealed class Picture : IFields
    {
        public string Name = "";
        public float X0, Y0, X1, Y1, U0, V0, U1, V1;

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Name);
            file.Do(ref X0, ref Y0, ref X1, ref Y1);
            file.Do(ref U0, ref V0, ref U1, ref V1);
        }
    }

    public sealed class Movement : IFields
    {
        public string Name = "";
        public float Seconds;
        public Track[] Tracks = [];

        /// <summary>In order of time, like the events.</summary>
        public Swap[] Swaps = [];
        public Event[] Events = [];

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Name);
            file.Do(ref Seconds);
            file.List(ref Tracks);
            file.List(ref Swaps);
            file.List(ref Events);
        }
    }

    /// <summary>What a track changes: offset in units of the figure, degrees counter-clockwise, factors.</summary>
    public enum Channel
    {
        X,
        Y,
        Turn,
        ScaleX,
        ScaleY,
    }

    /// <summary>
    /// Keys of one channel of one bone, in seconds. They are added to the resting pose, or multiplied with its scale.
    /// </summary>
    public sealed class Track : IFields
    {
        public int Bone;
        public Channel Channel;
        public float[] Times = [], Values = [];

        /// <summary>Between two keys the value moves along half a cosine wave.</summary>
        public float At(float time)
        {
            if (Times.Length == 0) return Channel >= Channel.ScaleX ? 1 : 0;
            var next = 0;
            while (next < Times.Length && Times[next] <= time) next++;
            if (next == 0) return Values[0];
            if (next == Times.Length) return Values[^1];
            var t = (time - Times[next - 1]) / (Times[next] - Times[next - 1]);
            return Values[next - 1] + (Values[next] - Values[next - 1]) * (1 - MathF.Cos(MathF.PI * t)) / 2;
        }

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Bone);
            file.Kind(ref Channel);
            file.Do(ref Times);
            file.Do(ref Values);
        }
    }

    /// <summary>From this time on the slot shows that one of its pictures.</summary>
    public sealed class Swap : IFields
    {
        public float Time;
        public int Slot, Picture;

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Time);
            file.Do(ref Slot);
            file.Do(ref Picture);
        }
    }

    public sealed class Event : IFields
    {
        public float Time;
        public string Name = "", Value = "";

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Time);
            file.Do(ref Name);
            file.Do(ref Value);
        }
    }

    public sealed class BoneEffect : IFields
    {
        public string Bone = "", Effect = "";
        public float Scale = 1, X, Y;

        /// <summary>It turns with its bone; it is not shown from the beginning.</summary>
        public bool Turns, Hidden;

        public string SortingLayer = "Default";

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Bone);
            file.Do(ref Effect);
            file.Do(ref Scale);
            file.Do(ref X, ref Y);
            file.Do(ref Turns);
            file.Do(ref Hidden);
            file.Do(ref SortingLayer);
        }
    }
}
