/*
 * Runs figures, templates and the bundle around them through Read and Write. The two fixtures
 * become bytes in Files, and each theory takes those bytes together with a function that reads and
 * writes them again. Sound bytes must come back unchanged, while cut, extended or damaged ones may
 * fail only with DamagedFileException. The last test shows that Write refuses a figure with wrong
 * indexes as well.
 */
using Formats;

/// <summary>Bundles and what they hold: every field comes back, and no cut or damaged file is taken for a good one.</summary>
public class BundleTests
{
    /// <summary>
    /// The numbers are indexes into the lists here: Parent 0 is "Root", Bone 1 is "Ef_Root" and
    /// Picture 1 is "EyesShut". Keep them valid when changing a list, because Write checks such
    /// links and would throw while Files is being built.
    /// </summary>
    static readonly FigureFile figure = new()
    {
        Name = "Chara_1001_01",
        Atlas = [1, 2, 3],
        Scale = 2.5f,
        Width = 600,
        Bones = [new() { Name = "Root" }, new() { Name = "Ef_Root", Parent = 0, Y = 500 }],
        Slots = [new() { Name = "Eyes", Bone = 1, Pictures = [new() { Name = "Eyes", X1 = 10 }, new() { Name = "EyesShut", U1 = .5f }] }],
        Movements =
        [
            new()
            {
                Name = "IDLE", Seconds = 2,
                Tracks = [new() { Bone = 1, Channel = FigureFile.Channel.ScaleY, Times = [0, 1], Values = [1, 1.1f] }],
                Swaps = [new() { Time = 1.5f, Picture = 1 }],
                Events = [new() { Time = .3f, Name = "Ef_Root", Value = "action" }],
            },
        ],
        Effects = [new() { Bone = "Ef_Root", Effect = "Steam", Scale = 2 }],
    };

    static readonly TemplateFile template = new()
    {
        Atlas = [9],
        Parts =
        [
            new() { Name = "Quad", Sprite = "Cell", Width = 220, Height = 240, Tint = true },
            new()
            {
                Name = "Sparks",
                Kind = TemplateFile.PartKind.Particles,
                Sprite = "Spark",
                Particles = new() { Burst = 8, Speed = new(260) { To = 480 }, Additive = true },
            },
            new() { Name = "Touch", Kind = TemplateFile.PartKind.Touch, Width = 220 },
        ],
    };

    public static TheoryData<byte[], Func<byte[], byte[]>> Files => new()
    {
        { figure.Write(), bytes => FigureFile.Read(bytes).Write() },
        { template.Write(), bytes => TemplateFile.Read(bytes).Write() },
        { new Bundle { Kind = BundleKind.Figure, Asset = figure.Write() }.Write(), bytes => Bundle.Read(bytes).Write() },
    };

    /// <summary>
    /// Comparing bytes needs no equality on the classes. A field that Read loses falls back to its
    /// default, which changes the second Write if the fixture holds another value.
    /// </summary>
    [Theory, MemberData(nameof(Files))]
    public void AFileReadAndWrittenIsTheSame(byte[] file, Func<byte[], byte[]> readAndWrite) => Assert.Equal(file, readAndWrite(file));

    [Theory, MemberData(nameof(Files))]
    public void EveryCutIsNoticed(byte[] file, Func<byte[], byte[]> read)
    {
        for (var length = 0; length < file.Length; length++)
            Assert.Throws<DamagedFileException>(() => read(file[..length]));
        // One byte too many is refused too, so a reader has to end exactly at the end of the file.
        Assert.Throws<DamagedFileException>(() => read([.. file, 0]));
    }

    /// <summary>A changed byte gives either another sound file or the named error, never another failure or a huge reservation.</summary>
    [Theory, MemberData(nameof(Files))]
    public void DamageNeverEscapes(byte[] file, Func<byte[], byte[]> read)
    {
        // Not every change can be noticed, since another byte in Atlas, say, is still a sound
        // file. So refusals are only counted, and one is enough.
        var named = 0;
        for (var at = 0; at < file.Length; at++)
            foreach (var value in new byte[] { 0x7F, 0xFF })
            {
                var damaged = file.ToArray();
                // In the top byte of a four-byte count of 2, 0x7F makes 2130706434 and 0xFF makes
                // a negative number.
                damaged[at] = value;
                try
                {
                    read(damaged);
                }
                catch (DamagedFileException)
                {
                    named++;
                }
            }
        Assert.NotEqual(0, named);
    }

    [Fact]
    public void AFigureWhosePartsLeadNowhereIsRefused()
    {
        // The only bone has index 0 and so names itself as its parent.
        var wrong = new FigureFile { Bones = [new() { Parent = 0 }] };
        Assert.Throws<DamagedFileException>(wrong.Write);
        wrong = new FigureFile { Slots = [new() { Bone = 3 }] };
        Assert.Throws<DamagedFileException>(wrong.Write);
    }
}
