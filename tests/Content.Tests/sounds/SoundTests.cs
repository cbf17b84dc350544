/*
 * Checks the path from a written score to samples, to their loudness and to an Ogg Opus file, and
 * the murmurs made from text. Play writes a score, reads it and renders it to a Mix, on which the
 * tests measure pitch, strength, silence and offset. Strength measures one tone, and Decode
 * unpacks an Opus file independently of the code that wrote it. One test renders every score of
 * the real repository and holds it to common limits.
 */
using System.Buffers.Binary;
using System.Numerics;
using Concentus;
using Content;
using Content.Sounds;

namespace ContentTests;

public sealed class SoundTests : IDisposable
{
    readonly Sources sources_ = new();

    public void Dispose() => sources_.Dispose();

    /// <summary>
    /// Each call overwrites the same file. A test may still compare two scores, because the first
    /// is fully rendered before the second is written.
    /// </summary>
    Mix Play(string score)
    {
        sources_.Write("content/sound/Se/S.txt", score);
        return Score.Read(new Work(sources_.Workspace), "content/sound/Se/S.txt").Render();
    }

    [Fact]
    public void APluckedStringHasNoOffsetAndReachesItsPeak()
    {
        var mix = Play("length 2\npeak .6\npluck 0 62 damp=.9995 bright=.2\n");
        Assert.Equal(.6f, mix.Left.Max(MathF.Abs), .001f);
        Assert.InRange(mix.Left.Average(), -.0005f, .0005f);
        Assert.Equal(0, mix.Left[^1]);
        // The pitch: D above the middle C's octave below, 293.7 Hz. A string repeats after its period.
        var period = Mix.Rate / Note.Hertz(62);
        // Finds the shift at which the sound best matches itself. The 30 shifts tried, 150 to 179,
        // span less than one period, so a multiple of the period can't win by mistake.
        var similar = Enumerable.Range(150, 30)
            .MaxBy(lag => Enumerable.Range(24000, 8000).Sum(i => (double)mix.Left[i] * mix.Left[i + lag]));
        Assert.Equal(period, similar, 1.0);
    }

    [Fact]
    public void EqualNotesSoundEqual()
    {
        // With no beat line a beat lasts one second, so step=2 puts the notes 2 * Mix.Rate samples
        // apart. ring=1 ends each note before the next one starts, so no window hears its
        // neighbour.
        const int Notes = 30, Apart = 2 * Mix.Rate;
        var mix = Play($"length {2 * Notes}\npluck 0 {string.Join(' ', Enumerable.Repeat(62, Notes))} step=2 ring=1\n");
        var lowest = Enumerable.Range(0, Notes)
            .Select(note => Strength(mix.Left.AsSpan(note * Apart, Mix.Rate / 2), Note.Hertz(62)))
            .ToArray();
        Assert.InRange(lowest.Max() / lowest.Min(), 1, 1.2);
    }

    [Theory]
    [InlineData("pluck")]
    [InlineData("flute")]
    [InlineData("bell")]
    [InlineData("pad")]
    public void AChordHasAllItsNotes(string instrument)
    {
        var mix = Play($"length 1\n{instrument} 0 62 69 74\n");
        var notes = new[] { 62, 69, 74 }.Select(note => Strength(mix.Left, Note.Hertz(note))).ToArray();
        // A note that is missing would have almost no strength and send the ratio far above 2.5.
        Assert.InRange(notes.Max() / notes.Min(), 1, 2.5);
    }

    [Fact]
    public void AStringRingsForAsManyBeatsAsItsNoteSays()
    {
        var mix = Play("beat .5\nlength 4\npluck 0 62 ring=3 damp=.999\n");
        // Three beats of half a second end at 1.5 seconds. The string must still be heard shortly
        // before that and be exactly zero from there on.
        Assert.True(mix.Left[(int)(1.3 * Mix.Rate)..(int)(1.5 * Mix.Rate)].Max() > .01f);
        Assert.All(mix.Left[(int)(1.5 * Mix.Rate)..], sample => Assert.Equal(0, sample));
    }

    /// <summary>Of the one tone in a sound.</summary>
    static double Strength(ReadOnlySpan<float> sound, double hertz)
    {
        // This sum is one frequency of a Fourier transform. Taking the magnitude makes the phase
        // of the tone irrelevant. The sum grows with the number of samples, so only sounds of
        // equal length can be compared.
        var sum = Complex.Zero;
        for (var i = 0; i < sound.Length; i++)
            sum += sound[i] * Complex.FromPolarCoordinates(1, Math.Tau * hertz * i / Mix.Rate);
        return sum.Magnitude;
    }

    [Fact]
    public void PatternsShiftAndTransposeTheirNotes()
    {
        var written = Play("beat .5\nlength 4\ndrum 1 100\npluck 1.5 69\n");
        // Calling hit at beat 1 moves the drum from 0 to 1 and the string from .5 to 1.5. $1
        // becomes 100, and $2+7 becomes 62 + 7 = 69. The samples must then match the written score
        // exactly.
        var patterned = Play("beat .5\nlength 4\npattern hit\ndrum 0 $1\npluck .5 $2+7\nend\nhit 1 100 62\n");
        Assert.Equal(written.Left, patterned.Left);
    }

    /// <summary>
    /// Neither length fills whole packets: at 48000 samples a second .31 is 14880 samples, or 15.5
    /// packets of 960. The file must therefore say where the sound really ends.
    /// </summary>
    [Theory]
    [InlineData("length .31", false)]
    [InlineData("loop 1.23", true)]
    public void AnOpusFileGivesBackEverySampleInItsPlace(string length, bool loop)
    {
        var mix = Play($"{length}\nflute 0:.3:69 .2:1:74\n");
        var sound = Decode(OggOpus.Write(mix, 96000));
        Assert.Equal(mix.Length, sound.Length);
        // The error is measured against the sound's own strength, so the limit of .1 means a tenth
        // of it. A shift of the samples would exceed that, even if the coding were good.
        var difference = Math.Sqrt(sound.Zip(mix.Left, (a, b) => Math.Pow(a - b, 2)).Average() / mix.Left.Average(x => x * x));
        Assert.InRange(difference, 0, .1);
        // Where a loop starts again, the step from the last sample to the first may be at most
        // twice the largest step inside the sound; more would be heard as a click.
        if (loop) Assert.InRange(Math.Abs(sound[0] - sound[^1]), 0, 2 * sound.Zip(sound.Skip(1), (a, b) => Math.Abs(a - b)).Max());
    }

    [Theory]
    [InlineData(997, 4, 4, -20)]
    [InlineData(997, .1, .4, -20)] // the loudest moment of a short sound, silence around it
    [InlineData(997, 15, 30, -20)] // a long pause doesn't make music quieter
    [InlineData(50, 4, 4, -24.6)] // the ear is dull for low tones
    [InlineData(4000, 4, 4, -16.7)] // and keen for high ones
    public void LoudnessIsWhatTheEarMakesOfIt(double hertz, double seconds, double length, double expected)
    {
        var mix = new Mix((int)(length * Mix.Rate), loop: false);
        mix.Play(0, seconds, .1 * Math.Sqrt(2), .5, i => Math.Sin(Math.Tau * hertz * i / Mix.Rate));
        // A sound shorter than .4 seconds shares its measuring window with silence. For .1 seconds
        // that takes off 10 * log10(.1 / .4), about -6, so -26 is expected instead of -20.
        if (seconds < .4) expected += 10 * Math.Log10(seconds / .4);
        Assert.Equal(expected, Loudness.Of(mix), .3);
    }

    [Fact]
    public void EverySoundOfTheGameIsCleanAndAsLoudAsItsKind()
    {
        var workspace = new Workspace(TestProject.RealRoot);
        // Each score gets a Work of its own, as they are read in parallel. The result keeps every
        // check as a separate value, so a failure shows the path and which limit was broken. A
        // loop needn't begin and end in silence.
        var faults = workspace.Files("content/sound", "*.txt").AsParallel().Select(path =>
        {
            var mix = Score.Read(new Work(workspace), path).Render();
            var loudness = Loudness.Of(mix);
            var (low, high) = path.Contains("/Bgm/") ? (-21.5, -15) : (-30.0, -17.5);
            return (path, Peak: mix.Left.Concat(mix.Right).Max(MathF.Abs) <= .86f,
                Offset: Math.Abs(mix.Left.Average()) < .004f, Loudness: loudness >= low && loudness <= high,
                Ends: mix.Loop || Math.Abs(mix.Left[0]) < .01f && Math.Abs(mix.Left[^1]) < .001f);
        }).Where(sound => !(sound.Peak && sound.Offset && sound.Loudness && sound.Ends));
        Assert.Empty(faults);
    }

    [Fact]
    public void AMurmurLastsAsLongAsItsLineAndIsOfItsSpeakersPitch()
    {
        var shorter = Murmur.Speak("はい。", 220);
        var longer = Murmur.Speak("今日もいい日ですね。", 220);
        Assert.InRange(longer.Length / (double)Mix.Rate, 1, 2);
        Assert.True(shorter.Length < longer.Length / 2);
        // Shifts of 150 to 299 cover about 320 down to 160 Hz at 48000 samples a second. The band
        // accepted below is wide because the voice may move around the 220 it was given.
        var period = Enumerable.Range(150, 150)
            .MaxBy(lag => Enumerable.Range(4000, 4000).Sum(i => (double)longer.Left[i] * longer.Left[i + lag]));
        Assert.InRange(Mix.Rate / (double)period, 200, 265);
    }

    [Theory]
    [InlineData("harp 0 60", "there is no instrument and no pattern harp")]
    [InlineData("pluck 0", "a pitch is missing")]
    [InlineData("flute 0:1", "a note of a tune is written as beat:length:note")]
    [InlineData("pluck 0 c4", "c4 is no number")]
    [InlineData("swish 0 300 900 500", "air glides between two pitches")]
    public void AFaultyLineIsNamedWithItsReason(string line, string reason)
    {
        var error = Assert.Throws<SourceError>(() => Play("length 1\n" + line));
        Assert.Equal(("content/sound/Se/S.txt", 2), (error.Path, error.Line));
        Assert.StartsWith(reason, error.Message);
    }

    /// <summary>The left side of an Ogg Opus file, without what the header says to skip and up to the last page's end.</summary>
    static float[] Decode(byte[] file)
    {
        // An Ogg page has a header of 27 bytes, whose last byte counts the entries of the length
        // table that follows. The position at byte 6 counts the samples up to the end of the page,
        // so the value from the last page is the one that remains.
        var packets = new List<byte[]>();
        var end = 0L;
        var packet = new List<byte>();
        for (var at = 0; at < file.Length;)
        {
            Assert.Equal("OggS"u8, file.AsSpan(at, 4));
            end = BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(at + 6));
            var pieces = file.AsSpan(at + 27, file[at + 26]).ToArray();
            at += 27 + pieces.Length;
            foreach (var length in pieces)
            {
                packet.AddRange(file.AsSpan(at, length));
                at += length;
                // A length of 255 means that the packet goes on, and a smaller one, even 0, ends
                // it: 600 bytes are written as 255, 255, 90. The packet under way is kept outside
                // the page loop, since it may continue on the next page.
                if (length == 255) continue;
                packets.Add([.. packet]);
                packet.Clear();
            }
        }
        // The first packet is the header, which holds at byte 10 how many samples to skip. The
        // second holds tags, so sound starts with the third.
        var skip = BinaryPrimitives.ReadInt16LittleEndian(packets[0].AsSpan(10));
        var decoder = OpusCodecFactory.CreateDecoder(Mix.Rate, 2);
        var frame = new float[960 * 2];
        var sound = new List<float>();
        foreach (var data in packets.Skip(2))
        {
            Assert.Equal(960, decoder.Decode(data, frame, 960, false));
            // The decoder gives left and right in turn; every second value is the left side.
            for (var i = 0; i < frame.Length; i += 2) sound.Add(frame[i]);
        }
        // The end position also counts the samples to be skipped, so the end must be cut before
        // the start is.
        return [.. sound.Take((int)end).Skip(skip)];
    }
}
