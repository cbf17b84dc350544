/*
 * Builds in memory a one-button animation and the atlas it goes with, and makes a player of both.
 */
using Formats;
using Game.Tests.Framework;

namespace Game.Tests.Ui;

/// <summary>The animation of small test screens: 10 frames to come, 10 to go.</summary>
static class Screens
{
    public static Qv.Atlas Atlas() => Ae.Atlas("Box");

    public static byte[] File()
    {
        var file = Ae.File(40, Ae.Box("Button", AnimationLayerKind.Button, "Box", 0, 0, 400, 200));
        // Each range starts one past the end of the one before, so no frame belongs to two.
        file.Markers = [new("In", 0, 10), new("Loop", 11, 20), new("Out", 21, 31)];
        return file.Write();
    }

    public static (Qv.AePlayer, Qv.Atlas) Load()
    {
        var atlas = Atlas();
        return (Qv.AePlayer.Create(File(), atlas, false), atlas);
    }
}
