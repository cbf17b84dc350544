using Engine;
using Qv;

namespace Game.Tests.Framework;

public class FrameCountTests
{
    [Theory]
    [InlineData(30, 1, 1)]
    [InlineData(21, 1, 1)] // 0.048 s
    [InlineData(20, 2, 2)] // 0.05 s
    [InlineData(1000, 0, 0)]
    [InlineData(5, 6, 6)]
    public void ElapsedTimeIsRoundedToWholeFrames(int stepsASecond, int game, int real)
    {
        using var host = new FrameworkHost();
        App.TargetFrameRate = stepsASecond;
        host.Step();
        Assert.Equal((game, real), (Sys.DeltaFrame, Sys.UnscaledDeltaFrame));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(.5f, 15)]
    [InlineData(1, 30)]
    [InlineData(1.7f, 51)]
    [InlineData(2, 60)]
    [InlineData(3, 90)]
    public void ASpedUpGameLosesNoFrames(float scale, int frames)
    {
        using var host = new FrameworkHost();
        Time.Scale = scale;
        int game = 0, real = 0;
        for (var i = 0; i < 30; i++)
        {
            host.Step();
            game += Sys.DeltaFrame;
            real += Sys.UnscaledDeltaFrame;
        }
        Assert.InRange(game, frames - 1, frames);
        Assert.Equal(30, real);
    }
}
