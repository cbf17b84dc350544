namespace Game.Tests;

/// <summary>
/// All buttons of home and of the screens next to it, each with one pause. <c>./bench doubleclick</c> goes farther.
/// </summary>
public sealed class DoubleClickTests
{
    /// <param name="pause">Steps between the two presses.</param>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 10)]
    public void ADoubleClickDoesWhatOneClickDoes(int share, int pause)
    {
        var walk = DoubleClicks.Walk([pause], deepest: 1, share, shares: 2);
        Assert.True(walk.Tried > 10, $"only {walk.Tried} buttons");
        Assert.True(walk.Faults.Count == 0, string.Join('\n', walk.Faults));
    }
}
