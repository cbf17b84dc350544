using Game.Tests.Ui;
using SubScene = Home.SubScene;

namespace Game.Tests.Play;

/// <summary>The collection book remembers what was ever owned.</summary>
public sealed class LibraryTests
{
    [Fact]
    public void TheBookIsFetchedOnceAndForgetsNothing()
    {
        using var game = GameHost.AtHome();
        Assert.False(UIHomeLibrary.SendingFlag);
        Open(game).Until(() => UIHomeLibrary.SendingFlag).Wait(2).Until(() => !Loader.System.Loading).Wait(1);
        game.Keep("library");
        var owned = UserData.Library.CharaIdList.ToArray();
        Assert.Equal(UserData.Chara.Values.Select(chara => chara.CharaId).Distinct().Order(), owned.Order());
        Assert.Contains($"{owned.Length}/{MasterData.Chara.Count}", HomeVisit.Text("NomalText"));

        game.Tap("DailyButton").Until(() => !Loader.System.Loading).Wait(1);
        Assert.Equal(UIHomeLibrary.eToggleState.Arms, UIHomeLibrary.Instance.ToggleState);
        game.Keep("library-arms").Tap("DailyButton").Step(2);
        Assert.Equal(UIHomeLibrary.eToggleState.Arms, UIHomeLibrary.Instance.ToggleState);
        game.Tap("HomeButton").UntilOn(SubScene.Home);

        // One leaves, the other comes; the book keeps both and asks nobody.
        var gone = UserData.Chara.Values.First(chara => chara != UserData.FavoriteChara);
        UserData.Chara.Remove(gone.UID);
        UserData.Library.AddData((int)Id.ITEM_TYPES.CHARACTER, MasterData.Chara.Keys.First(id => !owned.Contains(id)));
        HomeVisit.Scene.ChangeSubSceneHome(SubScene.Library, MainMenu.eButtonType.None);
        game.UntilShown("DailyText");
        Assert.Equal(UIHomeLibrary.eToggleState.Chara, UIHomeLibrary.Instance.ToggleState);
        game.UntilOn(SubScene.Library).Step(5);
        Assert.False(Network.System.Active);
        Assert.Equal(UIHomeLibrary.eToggleState.Chara, UIHomeLibrary.Instance.ToggleState);
        Assert.Contains($"{owned.Length + 1}/{MasterData.Chara.Count}", HomeVisit.Text("NomalText"));
        game.Tap("ReturnButton").UntilOn(SubScene.Home);
        Assert.NotNull(Shown.Find("CharaTapArea"));
    }

    [Fact]
    public void OnlyWhatWasOwnedTellsAboutItself()
    {
        using var game = GameHost.AtHome();
        Open(game).Wait(2);
        var entries = MasterData.Chara.Values.OrderBy(row => row.sort_id).Select(row => row.id).ToList();
        var owned = UserData.Library.CharaIdList;

        game.TapEntry(entries.FindIndex(id => !owned.Contains(id)), "Plate").Wait(1);
        Assert.False(DialogDetail.Active);

        game.TapEntry(entries.IndexOf(owned[0]), "Plate").Wait(2).Keep("library-friend");
        Assert.True(DialogDetail.Active);
        Assert.Null(Shown.Find("ReleaseButton"));
        game.Tap("CloseButton").UntilClosed().Tap("DailyButton").Wait(1).LongPressEntry(0, "Plate").Wait(1);
        Assert.Equal(MasterData.Arms.Values.MinBy(row => row.sort_id)!.name, Shown.Text("ArmsNameText"));
    }

    [Fact]
    public void AfterAReleaseBackLeadsToTheFriendsNotToAnOlderList()
    {
        using var game = GameHost.AtHome();
        game.Tap("ShopButton").UntilOn(SubScene.ShopItems).Wait(1).Tap("HomeButton").UntilOn(SubScene.Home);
        CharacterDetail.OpenNormal(UserData.Chara.Keys.First(), null);
        game.Tap("ReleaseButton").UntilOn(SubScene.CharaSell).Tap("ReturnButton").UntilOn(SubScene.CharaList);
    }

    static GameHost Open(GameHost game)
    {
        HomeVisit.Scene.ChangeSubSceneHome(SubScene.Library, MainMenu.eButtonType.None);
        return game.UntilOn(SubScene.Library);
    }
}
