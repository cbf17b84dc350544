namespace Game.Tests.Battles;

public class GaugeAdderTests
{
    [Theory]
    [InlineData(10, 95, 100, 100, 3, 1, 95)]
    [InlineData(5, 95, 100, 100, 2, 1, 100)]
    [InlineData(30, 0, 10, 10, 8, 3, 10)]
    [InlineData(0, 99, 100, 100, 1, 0, 1)] // No gain moves nothing.
    [InlineData(50, 0, 0, 0, 1, 0, 0)] // At the highest level.
    [InlineData(50, 99, 100, 0, 1, 1, 0)] // Reaching it is the last level-up.
    public void ItCountsFourAFrameAndWrapsAtEachLevel(int add, int now, int length, int nextLength, int steps, int levels, int rest)
    {
        var adder = new GaugeAdder(add, now, length, 4);
        var shown = 0;
        var wraps = 0;
        adder.DispUpdate = () => shown++;
        adder.OnGaugeFull = count =>
        {
            wraps = count;
            adder.GaugeLength = nextLength;
        };
        adder.Skip();
        Assert.Equal((steps, levels, rest), (shown, wraps, adder.RestNum));
    }
}
