namespace Game.Tests;

/// <summary>One short outing from each scene. <c>./bench aimless</c> plays many long ones.</summary>
public sealed class AimlessPlayTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void APlayerWithoutAPlanBreaksNothingAndFindsHome(int seed) => AimlessPlayer.Play(seed, outings: 1);
}
