using System.Numerics;
using Engine;
using Network;
using QvUtil;

namespace PlayHost;

/// <summary>What a player does in a battle.</summary>
public static class BattlePlay
{
    /// <summary>Five minutes of fighting, and the close-ups that pause it.</summary>
    const int LongestFight = 30_000;

    public static Battle Scene => (Qv.SceneManager.BaseScene as Battle)!;

    public static BattleCore Core => Scene?.BattleCore!;

    /// <summary>
    /// Gives the account every character and puts so many of them beside the leader of its first team.
    /// </summary>
    public static AccountSetup FullTeam(this AccountSetup account, int members)
    {
        var team = account.Player.Get<ApiUserDeckList.ResultData>(new ApiUserDeckList.SendData()).decks[0];
        var held = account.AllCharas().Player.Get<ApiUserCharaList.ResultData>(new ApiUserCharaList.SendData()).charas;
        var friends = held.DistinctBy(chara => chara.cid).Where(chara => chara.uid != team.lcuid).Take(members);
        return account.Send<ApiDeckEdit.ResultData>(new ApiDeckEdit.SendData
        {
            deck_uid = team.uid,
            leader_uid = team.lcuid,
            chara_uids = [.. friends.Select(chara => chara.uid)],
            arm_uids = team.arms!,
        });
    }

    /// <summary>Sets out with the first team, as the field does, without the way through its screens.</summary>
    public static GameHost SetOut(this GameHost game, int quest)
    {
        game.UntilIdle();
        UserData.Battle.QuestID = quest;
        UserData.Battle.DeckUID = UserData.Deck.Values.First().UID;
        var before = Scene;
        ((GameBaseScene)Qv.SceneManager.BaseScene!).ChangeScene(
            GameBaseScene.GameScene.Battle, LoaderScreen.Mode.Screen);
        return game.Until(() => Scene != null && Scene != before, "the battle scene");
    }

    /// <summary>Until a wave runs and hand and arms take drags.</summary>
    public static GameHost UntilWave(this GameHost game) =>
        game.Until(() => Core is { IsMain: true, IsPause: false, UIDeck.Enable: true, UIArms.IsArmsActive: false },
            "a wave runs");

    /// <summary>Switches automatic play on and doubles the speed, unless the last battle has left them so.</summary>
    public static GameHost LetItPlay(this GameHost game)
    {
        game.UntilWave();
        if (!Core.IsAuto) game.Tap("BattleAuto");
        return GameCalc.Speed == GameCalc.GameSpeed.Fast ? game : game.Tap("BattleTimePlay");
    }

    /// <summary>Until a layer of that name is drawn.</summary>
    public static GameHost UntilShown(this GameHost game, string layer) =>
        game.Until(() => Shown.All(layer).Length > 0, LongestFight, $"{layer} shows");

    public static GameHost UntilFightEnds(this GameHost game) =>
        game.Until(() => Core.IsEnd, LongestFight, "the fight ends");

    public static GameHost UntilStep(this GameHost game, Battle.TutorialState step) =>
        game.Until(() => Scene?.CurrentState == step, LongestFight, $"the battle is at {step}");

    /// <summary>Until the battle scene has been left, for the field or for home.</summary>
    public static GameHost UntilBattleLeft(this GameHost game) =>
        game.Until(() => Scenes.Active != "Battle", "the battle is left").UntilIdle();

    /// <summary>The middle of a cell on the screen; -1, 1 is the leader's.</summary>
    public static Vector2 Cell(int x, int y) =>
        Core.MainCam.WorldToScreen(Core.GridField.GetGrid(x, y, true, false)!.Object.Position).ScreenToQvPos();

    /// <summary>Waits for a slot of the hand that is as asked, can be paid and can be dragged.</summary>
    public static UIHand Slot(this GameHost game, Func<UIHand, bool> isIt)
    {
        game.Until(() => Core is { IsMain: true, IsPause: false } && Find() != null, "a slot can be placed");
        return Find()!;

        UIHand? Find() =>
            Core.UIDeck.Slots.FirstOrDefault(slot => slot.Enable && isIt(slot) && Core.UIDeck.CheckPutEnable(slot));
    }

    /// <summary>Drags from a slot or an arms card and keeps the finger down.</summary>
    public static GameHost Hold(this GameHost game, Vector2 from, Vector2 to, int steps = 6) =>
        game.Press(from).MoveTo(to, steps);

    public static GameHost Drop(this GameHost game, Vector2 from, Vector2 to, int steps = 6)
    {
        game.Hold(from, to, steps).Release().Step();
        return game;
    }

    /// <summary>Goes from the word of victory over the free boxes to where the result waits for the player.</summary>
    public static GameHost TakeFreeBoxes(this GameHost game) => game
        .UntilStep(Battle.TutorialState.SelectReward).Tap("GetTapAreaBR")
        .UntilStep(Battle.TutorialState.SelectRewardFirst).Tap("NextButton")
        .UntilStep(Battle.TutorialState.ResultNext);
}
