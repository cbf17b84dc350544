namespace Formats;

/// <summary>An object template: a root with children that show pictures, send out particles or take touches.</summary>
public sealed class TemplateFile : IFields
{
    const string Mark = "Template1";

    /// <summary>An <see cref="AtlasFile"/> with the pictures that the parts name; empty when they need none.</summary>
    public byte[] Atlas = [];

    /// <summary>Back to front.</summary>
    public Part[] Parts = [];

    public static TemplateFile Read(byte[] bytes) => Fields.Read<TemplateFile>("object template", Mark, bytes);

    public byte[] Write() => Fields.Write(Mark, this);

    void IFields.Transfer(Fields file)
    {
        file.Do(ref Atlas);
        file.List(ref Parts);
    }

    public enum PartKind
    {
        /// <summary>A picture of fixed size.</summary>
        Quad,

        /// <summary>Particles; <see cref="Part.Particles"/> tells how.</summary>
        Particles,

        /// <summary>A box that answers touches and shows nothing.</summary>
        Touch,
    }

    public sealed class Part : IFields
    {
        public string Name = "";
        public PartKind Kind;

        /// <summary>A picture of the atlas, or empty.</summary>
        public string Sprite = "";

        public float X, Y, Z;

        /// <summary>Of a quad or a touch box.</summary>
        public float Width, Height;

        /// <summary>The game may colour the quad.</summary>
        public bool Tint;

        public Emitter Particles = new();

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Name);
            file.Kind(ref Kind);
            file.Do(ref Sprite);
            file.Do(ref X, ref Y);
            file.Do(ref Z);
            file.Do(ref Width, ref Height);
            file.Do(ref Tint);
            if (Kind == PartKind.Particles)
                ((IFields)Particles).Transfer(file);
        }
    }

    /// <summary>
    /// A number that is random between two at birth, and moves over the life to a random one between two others.
    /// </summary>
    public sealed class Range : IFields
    {
        public float From, To, EndFrom, EndTo;

        public Range() { }

        public Range(float value) => From = To = EndFrom = EndTo = value;

        void IFields.Transfer(Fields file)
        {
            file.Do(ref From, ref To, ref EndFrom, ref EndTo);
        }
    }

    /// <summary>What an emitter sends out, in seconds, game units and degrees.</summary>
    public sealed class Emitter : IFields
    {
        /// <summary>Sent at once.</summary>
        public int Burst;

        /// <summary>Sent each second for <see cref="Duration"/> seconds, or until stopped.</summary>
        public float Rate, Duration = 1;

        public bool Loop;
        public Range Life = new(1), Size = new(10), Alpha = new(1), Speed = new(0), Direction = new(0), Turn = new(0);

        /// <summary>Downward pull.</summary>
        public float Fall;

        /// <summary>Half width and half height of the place where particles begin.</summary>
        public float AreaX, AreaY;

        /// <summary>Packed 0xRRGGBBAA, at birth and at the end.</summary>
        public uint StartColor = 0xFFFFFFFF, EndColor = 0xFFFFFFFF;

        public bool Additive;

        void IFields.Transfer(Fields file)
        {
            file.Do(ref Burst);
            file.Do(ref Rate);
            file.Do(ref Duration);
            file.Do(ref Loop);
            foreach (IFields range in new[] { Life, Size, Alpha, Speed, Direction, Turn })
                range.Transfer(file);
            file.Do(ref Fall);
            file.Do(ref AreaX, ref AreaY);
            file.Do(ref StartColor);
            file.Do(ref EndColor);
            file.Do(ref Additive);
        }
    }
}
