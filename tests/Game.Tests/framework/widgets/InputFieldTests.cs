using Engine;
using Formats;
using QvUtil;
using static QvUtil.AeInputField;

namespace Game.Tests.Framework;

public sealed class InputFieldTests : IDisposable
{
    readonly FrameworkHost host = new(960, 540);
    readonly Qv.AePlayer screen;

    public InputFieldTests()
    {
        host.Step();
        var name = Ae.Box("Name", AnimationLayerKind.Text, "", 0, 0, 0, 0);
        name.Height = 60;
        name.Keys = [new() { Color = 0xFFFFFFFF, XX = 0, XY = 100, XZ = 1, XW = 1 }];
        screen = Ae.Player(
            Ae.File(9, Ae.Box("Plate", AnimationLayerKind.Sprite, "Box", 0, 100, 600, 100, 0xFFF8ECFF), name),
            Ae.Atlas("Box"));
        screen.Play(Qv.Priority.QV_AE_DISP);
        host.Step();
    }

    public void Dispose() => host.Dispose();

    AeInputField Open(string text, int most = 20, TextType type = TextType.None)
    {
        Instance.Open(text, screen["Plate"], screen["Name"], most, texttype: type);
        return Instance;
    }

    [Fact]
    public void WhatIsTypedStandsInTheLayerInTheEnd()
    {
        var entry = Open("酒");
        host.Type("蔵さくら#1").Step();
        Assert.Equal((true, false, false), (entry.IsActive, entry.Done, screen["Name"].Visible));
        var picture = host.TakePicture();
        picture.Save(Path.Combine(AppContext.BaseDirectory, "pictures", "entry.png"));
        Assert.InRange(picture.Count(330, 295, 630, 345, color => color == 0), 500, 6000);

        host.Platform.PressEnter();
        host.Step();
        Assert.Equal((false, true, true), (entry.IsActive, entry.Done, screen["Name"].Visible));
        Assert.Equal(("酒蔵さくら＃1", "酒蔵さくら＃1"), (entry.Text, screen["Name"].String));
        Assert.Same(entry, Open("again"));
        Assert.False(entry.Done);
    }

    [Theory]
    [InlineData("0123456789", 8, TextType.None, "01234567")]
    [InlineData("はな😀", 8, TextType.None, null)]
    [InlineData("はな한", 8, TextType.None, null)]
    [InlineData("\u200Bはなこ☺\uFE0F", 4, TextType.None, "はなこ☺")]
    [InlineData("葛\U000E0100城", 2, TextType.None, "葛城")]
    [InlineData("あい12", 8, TextType.Hiragana | TextType.Digit, "あい12")]
    [InlineData("らーめん", 8, TextType.Hiragana, "らーめん")]
    [InlineData("アイ", 8, TextType.Hiragana | TextType.Digit, null)]
    [InlineData("Ａb漢+", 8, TextType.Alphabet | TextType.Kanji | TextType.Symbol, "Ａb漢+")]
    [InlineData("", 8, TextType.Kanji, "")]
    public void ATextIsCutOrRefused(string typed, int most, TextType type, string taken)
    {
        screen["Name"].String = "before";
        var entry = Open("", most, type);
        host.Type(typed);
        host.Platform.PressEnter();
        host.Step();
        Assert.Equal((taken != null, taken == null, taken ?? ""), (entry.Done, entry.IsError, entry.Text));
        Assert.Equal(taken ?? "before", screen["Name"].String);
    }

    [Fact]
    public void TypingStopsAtTheLongestText()
    {
        var entry = Open("酒", most: 4);
        host.Type("123456").Step();
        host.Platform.PressBackspace();
        host.Platform.PressEnter();
        host.Step();
        Assert.Equal("酒12", entry.Text);
    }

    [Fact]
    public void ATapElsewhereEndsTheEntry()
    {
        var entry = Open("Hana");
        host.Tap(900, 20);
        host.Step();
        Assert.True(entry.Done);
        Assert.Equal("Hana", screen["Name"].String);
    }

    [Fact]
    public void AWindowAsksForATextToo()
    {
        var window = new SceneObject("Window").Add<InputText>();
        window.Open("酒", 4);
        host.Type("蔵#12").Step();
        Assert.False(window.IsDone);
        host.TakePicture().Save(Path.Combine(AppContext.BaseDirectory, "pictures", "window.png"));
        host.Tap(600, 210);
        Assert.Equal((true, "酒蔵＃1"), (window.IsDone, window.Text));
        window.Open("", 4);
        host.Step().Tap(360, 210);
        Assert.Equal((false, true), (window.IsDone, window.IsCancel));
    }

    [Fact]
    public void LanguagesAreFoundByTheirExactName() =>
        Assert.Equal([22, 10, 42], new[] { "Japanese", "English", "japanese" }.Select(Language.StringToSystemLanguage));

    [Fact]
    public void TheWheelEndsNoEntryAndTheNextOneIsBlackAgain()
    {
        var entry = Open("酒");
        entry.TextColor = Qv.ColorEx.White;
        host.Platform.TurnWheel(1);
        host.Step(9);
        Assert.True(entry.IsActive);
        Assert.Equal(Qv.ColorEx.Black, Open("蔵").TextColor);
    }
}
