using Engine;
using TestHost;

namespace Game.Tests.Play;

/// <summary>The road to home once more as the player really walks it: in a window, with mouse and keyboard.</summary>
public sealed class WindowTests
{
    const string Title = "road test";

    /// <summary>Each action is over before the game makes its next step.</summary>
    sealed class WindowHost(string test) : GameHost(new WindowPlatform(Title, 960, 540), null, test)
    {
        public override EngineHost Tap(float x, float y, int finger = 0) =>
            Do($"mousemove --window %1 {(int)x} {(int)(Window.Height - y)} mousedown 1 mouseup 1").Step(3);

        public override EngineHost Type(string text) => Do($"windowfocus %1 type --delay 50 \"{text}\"").Step(2);

        public override EngineHost Enter() => Do("key Return").Step(2);

        WindowHost Do(string actions)
        {
            using var hand = Hand.Begin(Title, actions);
            hand.WaitForExit();
            Assert.Equal(0, hand.ExitCode);
            return this;
        }
    }

    [Fact]
    public void TheRoadToHome()
    {
        Assert.SkipUnless(Hand.IsThere, "needs a virtual screen and xdotool");
        // Else the virtual screen reports a quick click twice.
        SDL.SDL3.SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        using var game = new WindowHost(nameof(TheRoadToHome));
        game.SignUp("Hanako").Answer().PassCalendars().ClosePage().Step(30);
        game.Keep("window-home");
        Assert.Equal("Hanako", UserData.Player.UserName);
    }
}
