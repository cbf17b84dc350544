using Engine;
using Qv;

namespace Game.Tests.Framework;

/// <summary>The menus around the home screen, as the content builder has made them.</summary>
public sealed class HomeMenuTests
{
    static byte[]? Item(string kind, string name) =>
        Storage.Read(Path.Combine(Path.GetDirectoryName(Resources.Root)!, "items", kind, name + ".bytes"));

    [Theory]
    [InlineData("MainMenu")]
    [InlineData("HomeMenu")]
    [InlineData("SideMenu")]
    [InlineData("PlayerHeader")]
    public void EveryButtonShowsThatItIsPressedAndAnswersOnlyItsOwnTap(string name)
    {
        using var host = new FrameworkHost(960, 540);
        var player = Qv.AePlayer.Create(Item("Ae", name)!, Atlas.Create(Item("Atlas", name)!), false);
        player.Play(Priority.QV_AE_DISP);
        var buttons = Enumerable.Range(0, player.Length)
            .Select(player.GetLayerName)
            .Where(layer => layer != null && player[layer] is AeLayerButton or AeLayerButtonColor)
            .ToArray();
        Assert.NotEmpty(buttons);
        // The lit tab of the open screen lies over its button.
        for (var i = 0; i < player.Length; i++)
            if (player.GetLayerName(i)?.EndsWith("Active", StringComparison.Ordinal) == true) player[i].Visible = false;
        var tapped = new List<string>();
        host.Draw(() => tapped.AddRange(buttons.Where(button => player[button!].Tap))).Step();
        foreach (var button in buttons)
        {
            var place = player[button!].Pos;
            float x = 480 + (place.X0 + place.X2) / 4, y = 270 + (place.Y0 + place.Y2) / 4;
            var before = host.TakePicture();
            host.Platform.Touch(0, TouchPhase.Began, x, y);
            Assert.True(Unlike(before, host.TakePicture()) > 200, $"{button} looks the same when pressed");
            host.Platform.Touch(0, TouchPhase.Ended, x, y);
            host.Step(2);
            Assert.Equal([button!], tapped);
            tapped.Clear();
        }
    }

    /// <summary>Colour values that differ plainly.</summary>
    static int Unlike(TestHost.Picture before, TestHost.Picture now) =>
        before.Rgba.Zip(now.Rgba).Count(static pair => global::System.Math.Abs(pair.First - pair.Second) > 20);
}
