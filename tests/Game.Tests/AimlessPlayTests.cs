namespace Game.Tests;

/// <summary>One short outing from each scene, and the tutorial. <c>./bench aimless</c> plays many more.</summary>
public sealed class AimlessPlayTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void APlayerWithoutAPlanBreaksNothingAndFindsHome(int seed) => AimlessPlayer.Play(seed, outings: 1);
}
