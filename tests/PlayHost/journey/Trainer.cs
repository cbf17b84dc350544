namespace PlayHost;

/// <summary>Team, fusions, sales and ranks on a <see cref="Journey"/>.</summary>
sealed class Trainer(GameHost game, Diary diary)
{
    const int MostAtOnce = 10;

    /// <summary>Those who are neither in a team nor chosen.</summary>
    static CharaData[] Unwanted => [.. UserData.Chara.Values.Where(chara => chara.CanSpend).Except(Plans.Chosen)];

    /// <summary>Takes the recommended team, when that would bring somebody or a card in.</summary>
    public void FormTeam()
    {
        var team = Plans.Team;
        var weakest = team.DeckCount < team.DeckMax ? 0 : Plans.Members.Min(chara => chara.CombatPower);
        var recruit = UserData.Chara.Values.Any(chara =>
            !chara.IsMix && !team.ContainsChara(chara.UID) && chara.CombatPower > weakest);
        if (!recruit && UserData.Card.Values.DistinctBy(card => card.CardId).Count() == team.CardUIDs.Count) return;
        game.Tap("OrganizationButton").Settle().Tap("RecommendedButton").Tap("DeckCreateButton").Settle();
    }

    /// <summary>
    /// A skill that is not of the plainest goes to the strongest member who has it already, else to one with a free
    /// slot.
    /// </summary>
    public void FuseSkills()
    {
        foreach (var feed in Unwanted.Where(feed => !feed.IsMix && Skill(feed).rarity > 1))
        {
            var pupil = Plans.Members.Intersect(Plans.Chosen)
                .Where(chara => Learns(chara, feed))
                .MaxBy(chara => (chara.CheckGenericSkill(Skill(feed).id), chara.CombatPower));
            if (pupil == null) continue;
            game.ToGrowth(pupil.UID, "SkillFusionButton").Tap("MaterialCharaIcon").Pick(feed.UID);
            game.Tap("DecisionButton").Settle().Tap("FusionButton").Answer().Watch("Veil").ReachHome();
            if (pupil.CheckGenericSkill(Skill(feed).id) < 1) throw game.Failure($"{pupil.Name} has learnt nothing.");
            diary.Note("skills fused");
        }

        static MasterGenericSkill.Items Skill(CharaData feed) => MasterData.GenericSkill[feed.GeneralSkillId[0]];
    }

    /// <summary>Fuses the unwanted: into a newcomer until the team takes it, else into the lowest level.</summary>
    public void Fuse()
    {
        while (NextFeeds() is [_, ..] feeds && NextPupil() is { IsLvCap: false } pupil)
        {
            game.ToGrowth(pupil.UID, "FusionButton").Tap("CharaIcon01").Pick(feeds).Tap("DecisionButton").Settle();
            game.Tap("CharacterFusionButton").Tap("YesButton").Watch("Veil").ReachHome();
            diary.Note("friends fused", feeds.Length);
        }
    }

    /// <summary>Sells the unwanted when that pays for a rank which lacks nothing but credit.</summary>
    public void SellForARank()
    {
        if (Plans.Members.Any(CanRise)) return;
        var purse = UserData.Player.Credit + GameUtil.CharaSellMoney([.. Unwanted.Select(chara => chara.UID)]);
        if (Plans.Members.Any(chara => CanPay(chara, purse))) Sell();
    }

    /// <summary>Sells all the unwanted.</summary>
    public void Sell()
    {
        while (NextFeeds() is [_, ..] sold)
        {
            game.ToList().Hold(sold[0]).Tap("ReleaseButton").UntilOn(Home.SubScene.CharaSell);
            game.Pick(sold).Tap("DecisionButton").Tap("YesButton").Settle().ReachHome();
            diary.Note("friends sold", sold.Length);
        }
    }

    /// <summary>The lowest ranks first: they cost least.</summary>
    public void RankUp()
    {
        while (Plans.Members.Where(CanRise).MinBy(chara => chara.Rank) is { } chara)
        {
            game.ToGrowth(chara.UID, "EvoButton").Tap("DecisionButton").Answer();
            game.Until(() => DialogCharaRankupPerformance.Instance.IsMain);
            while (!DialogCharaRankUpConfirmation.Instance.IsMain) game.TapAnywhere().Wait(.5f);
            game.Tap("YesButton").Settle().ReachHome();
            diary.Note("ranks risen");
        }
    }

    static long[] NextFeeds() => [.. Unwanted.Take(MostAtOnce).Select(chara => chara.UID)];

    static CharaData? NextPupil() =>
        Plans.Chosen.Except(Plans.Members).Where(chara => !chara.IsLvCap).MaxBy(chara => chara.Lv)
        ?? Plans.Chosen.MinBy(chara => chara.Lv);

    /// <summary>With the skills that the screen ticks by itself.</summary>
    static bool Learns(CharaData chara, CharaData feed)
    {
        var choice = new SkillChoice(chara, feed);
        return choice.CanStart(choice.Rows[..choice.Needed]);
    }

    static bool CanRise(CharaData chara) => CanPay(chara, UserData.Player.Credit);

    static bool CanPay(CharaData chara, long credit) =>
        Plans.NextRank(chara) is { } cost
        && cost.price <= credit
        && cost.Needs(chara.Element).All(need => UserData.Material.CheckHave(need.Material, need.Count));
}
