using static PlayHost.CharaPlay;

namespace PlayHost;

/// <summary>Team, fusions and ranks on a <see cref="Journey"/>.</summary>
static class Trainer
{
    const int MostAtOnce = 10;

    /// <summary>Takes the recommended team, when that would bring somebody or a card in.</summary>
    public static void FormTeam(GameHost game)
    {
        var team = Plans.Team;
        var weakest = team.DeckCount < team.DeckMax ? 0 : Plans.Members.Min(chara => chara.CombatPower);
        var recruit = UserData.Chara.Values.Any(chara =>
            !chara.IsMix && !team.ContainsChara(chara.UID) && chara.CombatPower > weakest);
        if (!recruit && UserData.Card.Values.DistinctBy(card => card.CardId).Count() == team.CardUIDs.Count) return;
        game.Tap("OrganizationButton").Settle().Tap("RecommendedButton").Tap("DeckCreateButton").Settle();
    }

    /// <summary>
    /// Those who are not chosen are fused: into a newcomer until the team takes it, else into the lowest level. When
    /// all have the highest, they are sold.
    /// </summary>
    public static void Fuse(GameHost game)
    {
        while (Spare.Except(Plans.Chosen.Select(chara => chara.UID)).Take(MostAtOnce).ToArray() is [_, ..] feeds)
        {
            var pupil = Plans.Chosen.Except(Plans.Members).Where(chara => !chara.IsLvCap).MaxBy(chara => chara.Lv)
                ?? Plans.Chosen.MinBy(chara => chara.Lv);
            if (pupil.IsLvCap)
            {
                game.ToList().Hold(feeds[0]).Tap("ReleaseButton").UntilOn(Home.SubScene.CharaSell);
                game.Pick(feeds).Tap("DecisionButton").Tap("YesButton").Settle();
            }
            else
            {
                game.ToGrowth(pupil.UID, "FusionButton").Tap("CharaIcon01").Pick(feeds).Tap("DecisionButton").Settle();
                game.Tap("CharacterFusionButton").Tap("YesButton").Watch("Veil");
            }
            game.ReachHome();
        }
    }

    /// <summary>The lowest ranks first: they cost least.</summary>
    public static void RankUp(GameHost game)
    {
        while (Plans.Members.Where(CanRise).MinBy(chara => chara.Rank) is { } chara)
        {
            game.ToGrowth(chara.UID, "EvoButton").Tap("DecisionButton").Answer();
            game.Until(() => DialogCharaRankupPerformance.Instance.IsMain);
            while (!DialogCharaRankUpConfirmation.Instance.IsMain) game.TapAnywhere().Wait(.5f);
            game.Tap("YesButton").Settle().ReachHome();
        }
    }

    static bool CanRise(CharaData chara) =>
        Plans.NextRank(chara) is { } cost
        && cost.price <= UserData.Player.Credit
        && cost.Needs(chara.Element).All(need => UserData.Material.CheckHave(need.Material, need.Count));
}
