namespace PlayHost;

/// <summary>Steps that a player takes among characters and teams.</summary>
public static class CharaPlay
{
    public const int Sakura = 1001, FusionOnly = 1031;

    /// <summary>The uids in the grid of characters, in its order.</summary>
    public static long[] Listed => [.. ScrollCharaIcon.Large().IconDataList.Select(entry => entry.UID)];

    /// <summary>The uids in the grid of cards or arms.</summary>
    public static long[] ListedGoods => [.. ScrollItemIcon.Small().IconDataList.Select(entry => entry.UID)];

    public static long[] Picked => [.. ScrollCharaIcon.Large().SelectUids];

    /// <summary>The held characters that are in no team, as they came.</summary>
    public static long[] Spare => [.. UserData.Chara.Values.Where(chara => !chara.IsTeams).Select(chara => chara.UID)];

    /// <summary>Until screens and lists have come to rest and the figures have faded in.</summary>
    public static GameHost Settle(this GameHost game)
    {
        // Twice: a dialog that has closed may open a screen or send a request.
        for (var i = 0; i < 2; i++)
            game.Wait(.35f).Until(() => !Shown.ScreenMoves && GameHost.IsIdle, "the screens rest");
        return game;
    }

    /// <summary>Keeps a picture once icons have loaded and the ripple of the last tap has gone.</summary>
    public static GameHost Picture(this GameHost game, string name) => game.Settle().Keep(name);

    public static GameHost ToList(this GameHost game) =>
        game.Tap("CharactorButton").UntilOn(Home.SubScene.CharaList).Settle();

    /// <summary>From home through the list to a screen behind it, with that character chosen.</summary>
    public static GameHost ToGrowth(this GameHost game, long uid, string button)
    {
        game.ToList();
        if (!Picked.Contains(uid)) game.Pick(uid);
        return game.Tap(button).Settle();
    }

    public static GameHost Pick(this GameHost game, params long[] uids)
    {
        game.Settle();
        foreach (var uid in uids) game.TapEntry(IndexOf(Listed, uid), "Plate").Wait(.1f);
        return game;
    }

    public static GameHost PickGoods(this GameHost game, long uid) =>
        game.Settle().TapEntry(IndexOf(ListedGoods, uid), "Plate").Wait(.1f);

    public static GameHost Hold(this GameHost game, long uid) =>
        game.Settle().LongPressEntry(IndexOf(Listed, uid), "Plate").Settle();

    /// <summary>Makes a listed character a favourite in its details.</summary>
    public static GameHost Lock(this GameHost game, long uid) =>
        game.Hold(uid).Tap("CharacterLockIcon").Settle().Tap("CloseButton").Settle();

    /// <summary>Taps these in the sort dialog and decides.</summary>
    public static GameHost Sort(this GameHost game, params string[] buttons)
    {
        game.Tap("SortButton").Settle();
        foreach (var button in buttons) game.Tap(button);
        return game.Tap("DecisionButton").Settle();
    }

    static int IndexOf(long[] listed, long uid) =>
        listed.Contains(uid) ? Array.IndexOf(listed, uid) : throw new ArgumentException($"{uid} is not listed.");
}
