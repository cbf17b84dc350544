using Popup;

namespace Game.Tests.Ui;

/// <summary>Each kind of window, dialog and figure once, as a player sees it; the pictures are kept.</summary>
public sealed class GalleryTests
{
    [Fact]
    public void Windows()
    {
        using var host = new UiHost();
        _ = new OkWindow("酒蔵へようこそ！\n今日も美味しいお酒を造りましょう。");
        host.Keep("window-one-coming", 4);
        host.Keep("window-one", 30);
        host.Answer();
        _ = new YesNoWindow("タイトルへ戻りますか？");
        host.Keep("window-two", 30);
        host.Answer(right: false);
    }

    [Fact]
    public void Overlay()
    {
        using var host = new UiHost();
        LoaderScreen.Out(LoaderScreen.Mode.Screen, .5f);
        host.Keep("overlay-coming", 7);
        host.Keep("overlay", 20);
    }

    [Fact]
    public void Touches()
    {
        using var host = new UiHost();
        for (var i = 0; i < 4; i++)
        {
            host.Tap(400 + 350 * i, 500 + 60 * i);
            host.Step(1);
        }
        host.Keep("touches");
    }
}
