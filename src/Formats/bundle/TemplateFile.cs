namespace Formats;

/// <summary>An object template: a root with children that show pictures, send out particles or take touches.</summary>
public sealed class TemplateFile : IFields
{
    const string Mark = "Template3";

    /// <summary>An <see cref="AtlasFile"/> with the pictures that the parts name; empty when they need none.</summary>
    public byte[] Atlas = [];

    /// <summary>Back to front.</summary>
    public Part[] Parts = [];

    /// <summary>Of the root.</summary>
    public float ScaleX = 1, ScaleY = 1;

    /// <summary>All emitters scatter alike: they get one seed each time the object is switched on.</summary>
    public bool SharedSeed;

    public static TemplateFile Read(byte[] bytes) => Fields.Read<TemplateFile>("object template", Mark, bytes);

    public byte[] Write() => Fields.Write(Mark, this);

    void IFields.Transfer(Fields file)
    {
        file.Do(ref Atlas);
        file.List(ref Parts);
        file.Do(ref ScaleX, ref ScaleY);
        file.Do(ref SharedSeed);
    }

    public enum PartKind
    {
        /// <summary>A picture of fixed size.</summary>
        Quad,

        /// <summary>Particles; <see cref="Part.Particles"/> tells how.</summary>
        Particles,

        /// <summary>A box that answers touches and shows nothing.</summary>
        Touch,

        /// <summary>A picture stretched along points that the game sets, <see cref="Part.Width"/> wide.</summary>
        Line,
    }

    public sealed class Part : IFields
    {
        /// <summary>The name of a part that sits on the root itself, not on a child.</summary>
        public const string Root = ".";

        public string Name = "";
        public PartKind Kind;

        /// <summary>A picture of the atlas, or empty.</summary>
        public string Sprite = "";

        public float X, Y, Z;

        /// <summary>Of a quad or a touch box.</summary>
        public float Width, Height;

        /// <summary>The game may colour the quad.</summary>
        public bool Tint;

        public string SortingLayer = "Default";
        public int SortingOrder;

        /// <summary>
        /// An <see cref="AtlasFile"/> that the sprite fills alone; empty when it is in the template's atlas.
        /// </summary>
        public byte[] Picture = [];

        /// <summary>The picture has a texture of its own. Only then can it repeat, span or slide.</summary>
        public bool Whole;

        /// <summary>Beyond its edges the picture begins anew; otherwise its last pixels go on.</summary>
        public bool Repeat;

        /// <summary>How many widths and heights of the picture the quad shows.</summary>
        public float SpanX = 1, SpanY = 1;

        /// <summary>A number of the material that slides the picture sideways, or empty.</summary>
        public string Slide = "";

        /// <summary>Widths of the picture for each 1 of that number.</summary>
        public float SlideFactor;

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
            file.Do(ref SortingLayer);
            file.Do(ref SortingOrder);
            file.Do(ref Picture);
            file.Do(ref Whole);
            file.Do(ref Repeat);
            file.Do(ref SpanX, ref SpanY);
            file.Do(ref Slide);
            file.Do(ref SlideFactor);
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

        /// <summary>
        /// Direction 0 is to the right, 90 up. Turn is that of the picture, counter-clockwise. Life and direction are
        /// fixed at birth.
        /// </summary>
        public Range Life = new(1), Size = new(10), Alpha = new(1), Speed = new(0), Direction = new(0), Turn = new(0);

        /// <summary>Downward pull in units a second, each second.</summary>
        public float Fall;

        /// <summary>Half width and half height of the place where particles begin.</summary>
        public float AreaX, AreaY;

        /// <summary>Packed 0xRRGGBBAA, at birth and at the end.</summary>
        public uint StartColor = 0xFFFFFFFF, EndColor = 0xFFFFFFFF;

        public bool Additive;

        /// <summary>Seconds before the first particle.</summary>
        public float Delay;

        /// <summary>The share of the life after which the alpha begins to change.</summary>
        public float Hold;

        /// <summary>How far along their direction particles begin.</summary>
        public float Ring;

        /// <summary>The direction is added to the turn: the right side of the picture points ahead.</summary>
        public bool Face;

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
            file.Do(ref Delay);
            file.Do(ref Hold);
            file.Do(ref Ring);
            file.Do(ref Face);
        }
    }
}
