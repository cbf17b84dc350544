/*
 * Drives the real popups, loader overlay, touch effects and character figures inside a UiHost and
 * keeps pictures of them under fixed names. Each test makes its own host, draws the background,
 * brings the thing on screen, waits with Until for a state that loading decides, then calls Keep.
 * Hardly anything is asserted: a test fails when a wait isn't met or the code under it throws, so
 * the pictures themselves are for a person to look at.
 */
using Popup;

namespace Game.Tests.Ui;

/// <summary>Each kind of window, dialog and figure once, as a player sees it; the pictures are kept.</summary>
public sealed class GalleryTests
{
    [Fact]
    public void Windows()
    {
        using var host = new UiHost();
        host.Background();
        _ = new OkWindow("酒蔵へようこそ！\n今日も美味しいお酒を造りましょう。");
        // Ready only says that the layout has loaded, so the first picture catches the window
        // while it is still coming.
        host.Until(() => Popup.System.Current is OneWindow { Ae.Ready: true });
        host.Keep("window-one-coming", 4);
        host.Keep("window-one", 30);
        // Answered before the next window is made; otherwise the wait for IsOpen below could be
        // met by this one, still current and open.
        host.Answer();
        _ = new YesNoWindow("タイトルへ戻りますか？\n#E5533Dまだ受け取っていない贈り物があります。#r");
        host.Until(() => Popup.System.Current is OneWindow { IsOpen: true });
        host.Keep("window-two");
        host.Answer(right: false);
    }

    [Fact]
    public void Overlay()
    {
        using var host = new UiHost();
        host.Background();
        LoaderScreen.Out(LoaderScreen.Mode.Screen, .5f);
        host.Keep("overlay-coming", 7);
        host.Keep("overlay", 20);
    }

    /// <summary>There are four effects, which take turns.</summary>
    [Fact]
    public void Touches()
    {
        using var host = new UiHost();
        host.Background();
        for (var round = 0; round < 2; round++)
        {
            host.Step(60);
            for (var i = 0; i < 4; i++)
            {
                host.Tap(400 + 350 * i, 500 + 60 * i);
                host.Step(1);
            }
        }
        host.Keep("touches");
    }

    /// <summary>The figures of some characters, home and board, between a ground behind them and a menu in front.</summary>
    [Fact]
    public void Figures()
    {
        using var host = new UiHost();
        host.Background();
        var figures = new List<SpineObject>();
        // Home figures take the indices 0 to 3 and board figures 4 to 7. The placing loop tells
        // them apart by i < 4 alone, so the two loops must keep this order.
        for (var i = 0; i < 4; i++) figures.Add(SpinePool.Get<SpineObject>(ResourcePath.CharaToHomePrefab(1001 + i, 1)));
        for (var i = 0; i < 4; i++) figures.Add(SpinePool.Get<SpineObject>(ResourcePath.CharaToBoardPrefab(1001 + i, 1)));
        host.Until(() => figures.TrueForAll(figure => figure.Ready));
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            var home = i < 4;
            SpineCamera.Instance.Set(figure.GameObj!, home ? Qv.Layer.BACK_SPINE : Qv.Layer.MAIN_SPINE);
            // Four columns 440 apart around the middle: -660, -220, 220, 660. Home figures stand
            // in the upper row and board figures in the lower.
            figure.GameObj!.LocalPosition = new(-660 + i % 4 * 440, home ? -230 : -470, 0);
            if (home) figure.GameObj.LocalScale = new(.4f);
            var movements = figure.SkeletonAnim!.Data!.File.Movements;
            // The remainder gives neighbours different movements and stays in range for a figure
            // that has fewer movements than its index.
            figure.SetAnimation(movements[i % movements.Length].Name, true);
        }
        var back = UIReturnButton.Create();
        back.Load();
        back.Visible = true;
        host.Draw(back.Disp);
        host.Until(() => back.IsMain, 3000);
        host.Keep("figures", 15);
    }
}
