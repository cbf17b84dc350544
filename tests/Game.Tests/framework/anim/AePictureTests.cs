/*
 * Renders layers into small windows and checks the pixels. Places in the animations are counted
 * from the middle of a virtual screen of 1920 by 1080, while pictures and touches use window
 * pixels. Players started with a priority are drawn by the host's steps. The first test puts all
 * kinds of layers into one picture, the others look at buttons and turned text.
 */
using Formats;
using Qv;
using Color = System.Int32;

namespace Game.Tests.Framework;

/// <summary>Layers as they look; the window is half as large as the virtual screen.</summary>
public sealed class AePictureTests
{
    /// <summary>
    /// Colours read from a picture have no alpha. Layer colours carry it in the lowest byte, so red
    /// is 0xFF0000FF there.
    /// </summary>
    const Color Red = 0xFF0000, Green = 0x00FF00, Blue = 0x0000FF, Yellow = 0xFFFF00, White = 0xFFFFFF, Black = 0;

    [Fact]
    public void EveryKindOfLayerIsDrawnInItsPlace()
    {
        using var host = new FrameworkHost(960, 540);
        host.Step();
        for (var i = 0; i < 5; i++) AePlayer.SetParticleTexture(i, TestPictures.Diamond());
        // PressOn gives the button Press its second picture; Box has none. With N0 to N2 the
        // number layer can write just the digits 0, 1 and 2.
        var atlas = Ae.Atlas("Box", "Press", "PressOn", "N0", "N1", "N2");
        atlas.AddTexture(TestPictures.Sprite(TestPictures.Diamond()), "Diamond");

        // A mask clips the layers before it and not those after: the blue ground becomes a
        // diamond, the white square stays whole.
        var inner = Ae.Player(Ae.File(99,
            Ae.Box("Ground", AnimationLayerKind.Sprite, "Box", 0, 0, 300, 300, 0x0000FFFF),
            Ae.Box("Shape", AnimationLayerKind.Mask, "Diamond", 0, 0, 200, 200),
            Ae.Box("Above", AnimationLayerKind.Sprite, "Box", 0, 0, 40, 40, 0xFFFFFFFF)), atlas);
        inner.Play();

        // Two planes that cross in a vertical line: each is in front on one side.
        AnimationLayer Plane(string name, float depth, uint color) => new()
        {
            Name = name,
            Kind = AnimationLayerKind.Sprite3d,
            Sprite = "Box",
            OutFrame = 99,
            Keys = [new() { Color = color, XX = 300, XZ = depth, YY = 200, WX = 50, WY = 200, WZ = -depth / 2 }],
        };
        var words = Ae.Box("Words", AnimationLayerKind.Text, "", 0, 0, 0, 0);
        words.Height = 90;
        // A text has its place in XX and XY, where a box has it in WX and WY.
        words.Keys = [new() { Color = 0x00FF00FF, XX = -600, XY = 300, XZ = 1, XW = 1 }];
        var sign = Ae.Box("Sign", AnimationLayerKind.Text3d, "", 0, 0, 0, 0);
        sign.Height = 100;
        // .8 and -.6 form a direction of length 1, which turns the text out of the picture's plane
        // without stretching it.
        sign.Keys = [new() { Color = 0xFFFFFFFF, XX = .8f, XZ = -.6f, YY = 1, WX = 700, WY = 300 }];
        var petals = Ae.Box("Petals", AnimationLayerKind.Particle, "", 0, 0, 0, 0);
        petals.RingSize = 64;
        petals.Keys = [new()
        {
            Color = 0xFF0000FF,
            Color2 = 0xFFFF00FF,
            XX = .25f,
            XY = .05f,
            XZ = -600,
            XW = -300,
            YX = 200,
            YY = 60,
            WX = 20,
        }];
        var sparks = Ae.Box("Sparks", AnimationLayerKind.Particle3d, "Diamond", 0, 0, 0, 0);
        sparks.RingSize = 64;
        sparks.ParticleTexture = 255;
        sparks.FadeRate = .2f;
        sparks.GravityY = 1;
        sparks.Keys = [new()
        {
            Color = 0xFFFF00FF,
            Color2 = 0x00FF00FF,
            XX = .25f,
            XY = .05f,
            XZ = 0,
            XW = -350,
            YY = 150,
            YZ = 20,
            YW = 100,
            WY = 15,
        }];

        // The order matters: Shape clips Ground and Words, which come before it, and leaves the
        // rest alone. The planes reach from x = 50 to 350 with depths from -100 to 100 and back,
        // so they cross at 200. At 150 Left is at -33 and in front, at 250 Right is.
        var player = Ae.Player(Ae.File(99,
            Ae.Box("Ground", AnimationLayerKind.Sprite, "Box", -600, 300, 500, 300, 0xFF0000FF),
            words,
            Ae.Box("Shape", AnimationLayerKind.Mask, "Diamond", -600, 300, 400, 400),
            Plane("Left", 200, 0xFF0000FF),
            Plane("Right", -200, 0x0000FFFF),
            sign,
            Ae.Box("Inner", AnimationLayerKind.Nested, "", -100, 0, 10, 10),
            Ae.Box("Button", AnimationLayerKind.Button, "Box", 300, 0, 100, 100, 0xFFFFFFFF),
            Ae.Box("Press", AnimationLayerKind.Button, "Press", 500, 0, 100, 100, 0xFFFF00FF),
            Ae.Box("Number", AnimationLayerKind.Number, "N0", 650, 0, 40, 60, 0x00FF00FF),
            petals,
            sparks,
            Ae.Box("Event", AnimationLayerKind.Event, "", 0, 0, 0, 0)), atlas);
        player["Words"].String = "酒蔵";
        player["Sign"].String = "Sake";
        player["Inner"].AePlayer = inner;
        player["Number"].Number = 210;
        player["Event"].Event = () => Fig.Square.Disp(700, -350, 100, 100, ColorEx.White);
        player.Play(Priority.QV_AE_DISP);
        // Petals and Sparks bear four particles a step that live for about twenty, so their rings
        // of 64 fill up and empty every 16 steps. After 60 steps they are well filled; just behind
        // a multiple of 16 the counts below would find few or none.
        host.Step(60);
        var picture = host.TakePicture();
        // Saved before the checks, so the picture is there to look at when one of them fails.
        picture.Save(Path.Combine(AppContext.BaseDirectory, "pictures", "layers.png"));

        // From virtual places to window pixels: -600, 400 becomes 180, 470.
        Color At(int x, int y) => picture.At(480 + x / 2, 270 + y / 2);

        // The mask clips what lies before it, text too.
        Assert.Equal((Red, Black, Black), (At(-600, 400), At(-480, 430), At(-380, 300)));
        Assert.InRange(picture.Count(90, 390, 270, 450, color => color == Green), 500, 4000);
        // Crossing planes.
        Assert.Equal((Red, Blue), (At(150, 300), At(250, 300)));
        // The nested player brings a mask of its own.
        Assert.Equal((Blue, White, Black), (At(-100, 60), At(-100, 0), At(-20, 80)));
        // A released button is a little darker, one with two pictures is not.
        Assert.Equal((0xE0E0E0, Yellow), (At(300, 0), At(500, 0)));
        // Three digits, each 40 wide, cover 630 to 750: 730 is in the last one, 760 behind it.
        Assert.Equal((Green, Green, Black), (At(650, 0), At(730, 0), At(760, 0)));
        Assert.Equal(White, At(700, -350));
        Assert.InRange(picture.Count(610, 350, 960, 500, color => color == White), 300, 9000);
        // The petals go from red to yellow, so red stays high and blue low all their life. The
        // sparks go from yellow to green, so green is the one to look for.
        Assert.InRange(picture.Count(0, 50, 400, 200, color => color >> 16 > 200 && (color & 255) < 30), 1000, 30000);
        Assert.InRange(picture.Count(400, 50, 560, 250, color => (color >> 8 & 255) > 100 && (color & 255) < 30), 200, 30000);
    }
    [Fact]
    public void AButtonLightsUpUnderTheFingerAndReportsItsTap()
    {
        using var host = new FrameworkHost(960, 540);
        var player = Ae.Player(Ae.File(9, Ae.Box("Button", AnimationLayerKind.Button, "Box", 0, 0, 200, 100)), Ae.Atlas("Box"));
        player.Play(Priority.QV_AE_DISP);
        var taps = 0;
        // Asked once in each frame: a tap reported for longer than one frame would be counted
        // twice, which is why three steps follow the release.
        host.Draw(() => taps += player[0].Tap ? 1 : 0);
        Assert.Equal(0xE0E0E0, host.TakePicture().At(480, 270));
        // Window pixels: 500, 280 is 40, 20 from the middle on the virtual screen, well inside the
        // button.
        host.Platform.Touch(0, Engine.TouchPhase.Began, 500, 280);
        Assert.Equal(White, host.TakePicture().At(480, 270));
        host.Platform.Touch(0, Engine.TouchPhase.Ended, 500, 280);
        host.Step(3);
        Assert.Equal(1, taps);
        player[0].Active = false;
        host.Tap(500, 280);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void APressedButtonShowsItsOtherPicture()
    {
        using var host = new FrameworkHost(192, 108);
        host.Step();
        var player = Ae.Player(Ae.File(9, Ae.Box("Button", AnimationLayerKind.Sprite, "Box", 0, 0, 400, 400)), Ae.Atlas("Box"));
        // The new layer takes the place of the one from the file and goes on using its key. These
        // pictures have alpha in the highest byte, unlike layer colours: the first is red, the
        // second blue.
        player[0] = new AeLayerButton(
            TestPictures.Sprite(TestPictures.Plain(0xFFFF0000)), TestPictures.Sprite(TestPictures.Plain(0xFF0000FF)));
        player.Play(Priority.QV_AE_DISP);
        Assert.Equal(Red, host.TakePicture().At(96, 54));
        host.Platform.Touch(0, Engine.TouchPhase.Began, 96, 54);
        Assert.Equal(Blue, host.TakePicture().At(96, 54));
    }

    [Fact]
    public void ATextTurnsWithItsKey()
    {
        using var host = new FrameworkHost(192, 108);
        host.Step();
        var words = Ae.Box("Words", AnimationLayerKind.Text, "", 0, 0, 0, 0);
        words.Height = 150;
        // For a text Color2 is the angle; 0x4000 is a quarter turn, as in the sine table.
        words.Keys = [new() { Color = 0xFFFFFFFF, Color2 = 0x4000, XZ = 1, XW = 1 }];
        var player = Ae.Player(Ae.File(9, words));
        player[0].String = "HHHHH";
        player.Play(Priority.QV_AE_DISP);
        var picture = host.Step().TakePicture();
        var upright = picture.Count(76, 0, 116, 108, color => color != Black);
        // All drawn pixels must lie in a strip 40 wide around the middle, which five letters side
        // by side would overrun. The lower limit keeps an empty picture from passing.
        Assert.True(upright > 100 && upright == picture.Count(0, 0, 192, 108, color => color != Black));
    }
}
