/*
 * Checks the packed block format and the atlas file around it, in both directions and with damaged
 * input. A block starts with its unpacked size in four bytes. After that, a positive 16-bit number
 * announces that many literal bytes, and a negative one is a distance back into the output,
 * followed by the length to copy.
 */
using Formats;

namespace FormatsTests;

public class AtlasFileTests
{
    [Theory]
    [InlineData("0300000001004100000000FFFF0200", "414141")] // a filler in the middle
    [InlineData("030000000100 41 FFFF0200", "414141")] // a copy that overlaps itself
    [InlineData("05000000 0200 4142 FEFF0300", "4142414241")]
    [InlineData("00000000", "")]
    public void ABlockUnpacks(string block, string bytes)
    {
        // In the third case 0200 4142 gives "AB", then FEFF 0300 goes back 2 and copies 3 bytes,
        // which makes "ABABA". The copy reads bytes that it has just written, so it must run byte
        // by byte from the front.
        var input = Convert.FromHexString(block.Replace(" ", ""));
        // The extra 0x77 shows that Read stops at the end of its block.
        var reader = new Qv.BinaryReader([.. input, 0x77]);
        Assert.Equal(bytes, Convert.ToHexString(PackedBlock.Read(reader, bytes.Length / 2)));
        Assert.Equal(1, reader.Left);
    }

    [Fact]
    public void WhatIsPackedComesBack()
    {
        var random = new Random(1);
        var bytes = new byte[300_000];
        random.NextBytes(bytes.AsSpan(0, 70_000)); // too long for one token
        for (var i = 200_000; i < 260_000; i++) bytes[i] = bytes[i - 31_000];
        var block = PackedBlock.Pack(bytes);
        // Random bytes hardly shrink, hence the lower bound; the upper one requires the rest to
        // pack well.
        Assert.InRange(block.Length, 70_000, 110_000);
        Assert.Equal(bytes, PackedBlock.Read(new(block), bytes.Length));
    }

    [Fact]
    public void ABlockReservesNoMoreThanItCanHold()
    {
        const int Claim = 1 << 30;
        // Header and argument agree on 1 GiB, but only one literal byte follows. Memory must
        // therefore grow with the input and not with the claim.
        var reader = new Qv.BinaryReader([.. BitConverter.GetBytes(Claim), 1, 0, 0x41]);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<InvalidDataException>(() => PackedBlock.Read(reader, Claim));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public void AnAtlasComesBackAsItWasWritten()
    {
        var file = Small();
        var read = AtlasFile.Read(file.Write());
        Assert.Equal((2, 2, AtlasFormat.Argb32), (read.Width, read.Height, read.Format));
        Assert.Equal(file.Pixels, read.Pixels);
        Assert.Equal(file.Sprites, read.Sprites);
    }

    [Fact]
    public void DamagedAtlasesAreRefused()
    {
        var good = Small().Write();
        for (var length = 0; length < good.Length; length++)
            Assert.ThrowsAny<Exception>(() => AtlasFile.Read(good[..length]));
        // Each call damages a fresh copy in one byte. The message is compared too, so that the
        // refusal comes from the intended check.
        void Refuse(int at, byte value, string reason)
        {
            var bad = good.ToArray();
            bad[at] = value;
            Assert.Contains(reason, Assert.Throws<InvalidDataException>(() => AtlasFile.Read(bad)).Message);
        }
        Refuse(7, 9, "format 9");
        Refuse(16, 0, "0 x 2 pixels");
        Refuse(20, 17, "17 bytes where 16 belong");
        Refuse(24, 17, "plain bytes");
        var sprite = Small().Sprites[0];
        var twins = new AtlasFile { Width = 1, Height = 1, Pixels = new byte[4], Sprites = [sprite, sprite] };
        Assert.Contains("A stands twice", Assert.Throws<InvalidDataException>(() => AtlasFile.Read(twins.Write())).Message);
    }

    /// <summary>
    /// Refuse relies on these numbers: 2 x 2 pixels of 4 bytes make the 16 that the byte at offset
    /// 20 holds.
    /// </summary>
    static AtlasFile Small() => new()
    {
        Width = 2,
        Height = 2,
        Pixels = [.. Enumerable.Range(0, 16).Select(i => (byte)i)],
        Sprites = [new("A", 4, 4, 0, .25f, .5f, 1, 0, 0, .5f, 1), new("Bb", 2, 2, 0, 0, 1, 1, .5f, 0, 1, 1)],
    };
}
