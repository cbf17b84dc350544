using Id;
using QvUtil;

namespace PlayHost;

/// <summary>Waits and small steps that a player takes in the brewery and at the shrine.</summary>
public static class BreweryVisit
{
    public static SakeBrewing Scene => (Qv.SceneManager.BaseScene as SakeBrewing)!;

    public static UIBrewingBuilding Screen => (Scene?.CurrentUI as UIBrewingBuilding)!;

    public static BuildingData FirstBuilding => UserData.Building.GetByNo(0)!;

    /// <summary>The rows of the working face.</summary>
    public static SakeBrewElement[] Batches =>
        [.. SceneLists.View<AeScrollView>("SakeBrewList").ElmList.Cast<SakeBrewElement>()];

    public static int Bottles => UserData.Sake.Values.Sum(sake => sake.Quantity);

    public static int Held(CONSTANTS item) => UserData.Item.GetQuantity(MasterData.Constants[item]);

    public static GameHost ToBrewery(this GameHost game) => game.Tap("BoardButton").UntilBrewery();

    public static GameHost UntilBrewery(this GameHost game) =>
        game.Until(() => Screen is { IsIdle: true } && IsUncovered, "the brewery takes taps");

    public static GameHost UntilList(this GameHost game) =>
        game.Until(() => Scene?.CurrentUI is UISummonSakeList { IsIdle: true } && IsUncovered,
            "the sake list takes taps");

    public static GameHost UntilTop(this GameHost game) =>
        game.Until(() => Scene?.CurrentUI is UISummonTop { IsIdle: true } && IsUncovered,
            "the summon screen takes taps");

    public static GameHost UntilResult(this GameHost game) =>
        game.Until(() => DialogSummonResult.Instance.IsIdle && GameDialog.Enable && GameHost.IsIdle,
            "the result takes taps");

    public static GameHost UntilCards(this GameHost game) =>
        game.Until(() => Scene?.CurrentUI is UISummonMulti { IsIdle: true } && IsUncovered, "all cards have turned");

    /// <summary>From home to the summon screen of the first banner.</summary>
    public static GameHost ToShrine(this GameHost game) =>
        game.Tap("DedicationButton").UntilList().TapEntry(0, "SakeBanner").UntilTop();

    /// <summary>Opens the picker of a slot, counted from 1, and decides on an entry.</summary>
    public static GameHost PickMaterial(this GameHost game, int slot, int entry = 0) =>
        game.Tap($"MaterialBlankIcon{slot}").TapEntry(entry, "Plate").Tap("DecisionButton").UntilBrewery();

    public static GameHost PickCard(this GameHost game, int slot, int entry = 0) =>
        game.Tap($"CardIconPos0{slot}").TapEntry(entry, "Plate").Tap("DecisionButton").UntilBrewery();

    public static GameHost PickMaterials(this GameHost game) => game.PickMaterial(1).PickMaterial(2).PickMaterial(3);

    public static GameHost Brew(this GameHost game, int batches) =>
        game.Tap($"Create{batches}Button").Tap("YesButton").UntilBrewery();

    /// <summary>Closes the list of received goods.</summary>
    public static GameHost TakeReward(this GameHost game) => game.CloseReward().UntilBrewery();

    /// <summary>Lets the time pass until a batch of the first building has ended.</summary>
    public static GameHost SleepUntilBatch(this GameHost game, int num) =>
        game.Sleep(FirstBuilding.Work[num] - GameUtil.NowTime + TimeSpan.FromSeconds(1));

    public static GameHost UntilPerformance(this GameHost game) =>
        game.Until(() => Scene?.CurrentUI is UISummonPresentation, "the performance begins");

    /// <summary>Waits for the popup of a thing, which takes no tap in its first frame, and answers its title.</summary>
    public static string PopupTitle(this GameHost game)
    {
        var title = game.Layer("ItemNameText").String;
        game.Step();
        return title;
    }

    /// <summary>A tap where no button is.</summary>
    public static GameHost TapAnywhere(this GameHost game) => game.Tap(new System.Numerics.Vector2(0, 520));

    /// <summary>
    /// Decides on the result of every new character until the list of a multi summon stands; answers how many there
    /// were.
    /// </summary>
    public static int MeetNewFriends(this GameHost game)
    {
        for (var met = 0; ; met++)
        {
            game.Until(() => GameDialog.Active || Scene.CurrentUI is UISummonMulti { IsIdle: true },
                "a result or the list");
            if (!GameDialog.Active) return met;
            game.UntilResult();
            if (!DialogSummonResult.Instance.IsNew) throw game.Failure("A known friend is introduced again.");
            game.Tap("ResultChackButton").UntilClosed();
        }
    }

    /// <summary>The four individual values as the result shows them.</summary>
    public static string ShownValues() =>
        string.Join(' ', new[] { "StrengthNum", "VitalityNum", "TechnicNum", "MentalNum" }.Select(Shown.Text));

    public static string Values(CharaData chara) => $"{chara.IdvStr} {chara.IdvVit} {chara.IdvTec} {chara.IdvMen}";

    static bool IsUncovered => GameHost.IsIdle && Qv.Touch.Enable;
}
