/*
 * Drives the options screen by touch and checks the sound volumes and notification switches. Open
 * leads from home to the screen and Pull drags a slider. The first test uses two games on one
 * device, so that what the second one knows must have been loaded. Leaving by ReturnButton keeps
 * the changes, while leaving by HomeButton drops those of the switches. The second test checks
 * that a switch turned off also stops a notice that was already waiting.
 */
using Game.Tests.Ui;
using SubScene = Home.SubScene;

namespace Game.Tests.Play;

/// <summary>The options: heard at once, kept when the player goes back.</summary>
public sealed class OptionTests
{
    [Fact]
    public void OptionsAreKeptOverARestart()
    {
        var device = GameHost.NewDevice();
        using (var game = GameHost.AtHome(device))
        {
            Open(game).Settle().Keep("options");
            // From its end to a quarter, and beyond the other end.
            Pull(game, "BgTapErea", .25f);
            Assert.Equal(.25f, Sound.Bgm.Volume, .01f);
            // A share below 0 pulls past the left end, where the volume must stop at 0. The pull
            // to 1.4 below must likewise stop at 1.
            Pull(game, "SeTapErea", -.4f);
            Assert.Equal(0, Sound.Se.Volume);
            Sound.Se.Volume = 1;
            Pull(game, "SeTapErea", .5f);
            Assert.True(Sound.Se.Playing);
            Pull(game, "VoiceTapErea", 1.4f);
            Assert.Equal((1, true), (Sound.Voice.Volume, Sound.Voice.Playing));
            game.Tap("OffBtn").Tap("RightBtn02").Step(2);
            game.Keep("options-changed").Tap("ReturnButton").UntilOn(SubScene.Home);
        }
        // Only the server remembers.
        Sound.Bgm.Volume = Sound.Se.Volume = Sound.Voice.Volume = 1;
        using (var game = GameHost.AtHome(device))
        {
            var option = SaveLoad.Data.Option;
            Assert.Equal((.25f, .5f, 1f), (MathF.Round(option.BgmVolume, 2), MathF.Round(option.SeVolume, 2), option.VoiceVolume));
            // Two switches were tapped and two are off. The brewing switch in the middle was not
            // touched and stays on.
            Assert.Equal((false, true, false), (option.InfoNotification, option.SakeBrewingNotification, option.StaminaNotification));
            // Compared without rounding: the loaded option must also have been handed to the
            // sound, whose volume was set to 1 in between.
            Assert.Equal(option.BgmVolume, Sound.Bgm.Volume);
            Open(game);
            Assert.NotNull(Shown.Find("OffBtnLighting"));
            // Left by another way the switches are forgotten.
            game.Tap("OnBtn").Tap("HomeButton").UntilOn(SubScene.Home);
            Open(game);
            Assert.NotNull(Shown.Find("OffBtnLighting"));
            foreach (var area in new[] { "BgTapErea", "SeTapErea" }) Pull(game, area, 1);
            game.Tap("OnBtn").Tap("LeftBtn02").Tap("ReturnButton").UntilOn(SubScene.Home);
            Assert.True(SaveLoad.Data.Option.InfoNotification);
        }
    }

    [Fact]
    public void ASwitchThatIsTurnedOffCancelsWhatWasWaiting()
    {
        var notices = new List<string>();
        void Note(string title, string body) => notices.Add(title);
        // With no stamina there is a full recovery still to come, and so a notice to cancel.
        using var game = GameHost.AtHome(with: account => account.Stamina(0));
        Engine.Notifications.Due += Note;
        Open(game).Tap("RightBtn02").Tap("ReturnButton").UntilOn(SubScene.Home);
        // Sleeps until one minute after stamina is full, when the notice would have come due.
        game.Sleep(UserData.Player.StaminaRecoverAllTime - GameUtil.NowTime + TimeSpan.FromMinutes(1));
        // The event is static, so the handler would go on listening during later tests if it were
        // not taken off.
        Engine.Notifications.Due -= Note;
        Assert.Empty(notices);
    }

    static GameHost Open(GameHost game) => game.Tap("SubMenuButton").Tap("SystemButton").UntilClosed().UntilOn(SubScene.Config);

    /// <summary>Touches the middle of a slider and pulls its knob to a share of its way.</summary>
    static void Pull(GameHost game, string area, float share)
    {
        var layer = Shown.Find(area);
        var (x, y) = Fingers.Middle(layer!);
        const float Knob = 96;
        // The knob has the width of the area less its own to travel. In an area 496 wide that is
        // 400: a share of .25 drags 100 to the left of the middle, and 1 drags 200 to the right.
        game.Drag(x, y, x + (share - .5f) * (layer!.W - Knob), y).Step(2);
    }
}
