/*
 * Checks the small value types and the sine table by calling them directly, without a host. The
 * cases fix byte order, rounding and which edges belong to a shape, so a change to one of these
 * conventions shows up here.
 */
using Qv;

namespace Game.Tests.Framework;

public class ValueTests
{
    [Fact]
    public void AColourKeepsRedInItsHighestByte()
    {
        var color = new ColorEx(0x12, 0x34, 0x56, 0x78);
        Assert.Equal(0x12345678u, (uint)color);
        Assert.Equal((0x12, 0x34, 0x56, 0x78), (color.r, color.g, color.b, color.a));
        color.g = 0xFF;
        Assert.Equal(0x12FF5678u, color.v);
        Assert.Equal(0x12FF5678u, ((ColorEx)(Engine.Color)color).v);
        // Floats are clamped to 0 and 1, and the fraction is cut off: .5 * 255 = 127.5 becomes
        // 0x7F, .503 * 255 = 128.3 becomes 0x80.
        Assert.Equal(0x7F00FF80u, new ColorEx(.5f, -1f, 2f, .503f).v);
    }

    [Theory]
    [InlineData(0xFFFFFFFF, 0x12345678, 0x12345678)]
    [InlineData(0x000000FF, 0x12345678, 0x00000078)]
    [InlineData(0x80808080, 0x80808080, 0x40404040)]
    [InlineData(0xFF00FF00, 0xFFFFFFFF, 0xFF00FF00)]
    public void ColoursMultiplyChannelByChannel(uint x, uint y, uint product) =>
        Assert.Equal(product, ((ColorEx)x * y).v);

    [Theory]
    [InlineData(5, 5, true)]
    [InlineData(11, 5, false)]
    [InlineData(5, -1, false)]
    [InlineData(2, 8, true)]
    [InlineData(8, 2, true)]
    [InlineData(0, 5, true)] // the left edge belongs to the box, the lower and upper ones don't
    [InlineData(5, 0, false)]
    [InlineData(5, 10, false)]
    public void APointLiesInAQuadWhicheverWayItsCornersGo(float x, float y, bool inside)
    {
        Assert.Equal(inside, new Position4(0, 0, 10, 10).CheckHit(x, y));
        // The same quad with its corners mirrored, so x is mirrored too. The edge that belongs to
        // it moves along: x = 0 is tested here at 10.
        Assert.Equal(inside, new Position4(10, 0, 0, 0, 0, 10, 10, 10).CheckHit(10 - x, y));
    }

    [Fact]
    public void ATurnedQuadIsNoBox()
    {
        var diamond = new Position4(0, -10, 10, 0, 0, 10, -10, 0);
        // Inside means |x| + |y| below 10: 4 + 4 is, 6 + 6 is not, though both points lie in the
        // bounding box.
        Assert.True(diamond.CheckHit(4, 4));
        Assert.False(diamond.CheckHit(6, 6));
    }

    [Fact]
    public void SineTableIsExactAtQuarters()
    {
        // A full turn is 0x10000, and negative angles wrap. The comparison is exact on purpose:
        // MathF.Sin gives a tiny remainder at half a turn, not 0.
        Assert.Equal((0f, 1f, 0f, -1f), (Qv.Math.Sin(0), Qv.Math.Sin(0x4000), Qv.Math.Sin(0x8000), Qv.Math.Sin(-0x4000)));
        Assert.Equal(Qv.Math.Cos(0), Qv.Math.Sin(0x4000));
        for (var angle = 0; angle < 0x10000; angle += 97)
            Assert.Equal(MathF.Sin(angle * MathF.Tau / 0x10000), Qv.Math.Sin(angle), 1e-6f);
    }
}
