namespace Server;

/// <summary>
/// How characters come into an account, with individual values and a skill drawn for each, and how they leave it.
/// </summary>
public static class Characters
{
    /// <summary>The generic skills that characters can learn; other rows belong to dishes, enemies and cards.</summary>
    const int FirstSkill = 101, LastSkill = 199;

    const int MostSpent = 10;

    public static CommonCharaResultData Make(long uid, int id)
    {
        var kind = MasterData.Chara[id];
        var chara = new CommonCharaResultData
        {
            uid = uid,
            cid = id,
            lv = 1,
            exp = MasterData.ExpChara[1].exp,
            rank = 1,
            elm = (int)kind.element,
            usl = 1,
            skin = 1,
            isnew = true,
        };
        Roll(chara);
        if (!IsFusionOnly(id)) SetSkills(chara, [(DrawSkill(), 1)]);
        return chara;
    }

    /// <summary>Draws the four individual values.</summary>
    public static void Roll(CommonCharaResultData chara)
    {
        chara.str = Value();
        chara.vit = Value();
        chara.tec = Value();
        chara.men = Value();

        static int Value() => Lots.Next(Odds.HighestValue + 1);
    }

    /// <summary>Draws the four individual values so that each one rises, unless it is the highest already.</summary>
    public static void RollHigher(CommonCharaResultData chara)
    {
        chara.str = Above(chara.str);
        chara.vit = Above(chara.vit);
        chara.tec = Above(chara.tec);
        chara.men = Above(chara.men);

        static int Above(int value) => Lots.Between(Math.Min(value + 1, Odds.HighestValue), Odds.HighestValue);
    }

    /// <summary>The look and the level of the unique skill follow the rank; nothing else raises that skill.</summary>
    public static void SetRank(CommonCharaResultData chara, int rank)
    {
        chara.rank = rank;
        chara.skin = MasterData.CharaRank[rank].appearance;
        chara.usl = Math.Min(rank, new CharaData(chara).UniqueSkill.max_lv);
    }

    public static bool IsFusionOnly(int id) => MasterData.Chara[id].is_brand == Id.CHARA_TYPE.MIX;

    public static CommonCharaResultData Held(Account account, long uid) =>
        account.Charas.Find(chara => chara.uid == uid) ?? throw new Refusal("uid");

    /// <summary>Removes characters from the account. Their dishes are free again.</summary>
    public static CommonCharaResultData[] Spend(Account account, long[] uids, long baseUid = 0)
    {
        if (uids is not { Length: > 0 and <= MostSpent }) throw new Refusal("count");
        return [.. uids.Select(uid => SpendOne(account, uid, baseUid))];
    }

    /// <summary>Fills the four slots in order; the rest are empty.</summary>
    public static void SetSkills(CommonCharaResultData chara, (int Id, int Lv)[] skills)
    {
        (chara.gs1, chara.gsl1) = skills.ElementAtOrDefault(0);
        (chara.gs2, chara.gsl2) = skills.ElementAtOrDefault(1);
        (chara.gs3, chara.gsl3) = skills.ElementAtOrDefault(2);
        (chara.gs4, chara.gsl4) = skills.ElementAtOrDefault(3);
    }

    // A uid that is named twice is refused, because the character is no longer held the second time.
    static CommonCharaResultData SpendOne(Account account, long uid, long baseUid)
    {
        var chara = Held(account, uid);
        if (uid == baseUid || chara.fav || account.Decks.Exists(team => Teams.Contains(team, uid)))
            throw new Refusal("uid");
        account.Charas.Remove(chara);
        account.Rerolls.Remove(uid);
        foreach (var food in account.Foods.Where(food => food.ecuid == uid)) food.ecuid = 0;
        return chara;
    }

    /// <summary>Draws a skill. Each step of rarity halves its chance.</summary>
    static int DrawSkill()
    {
        var skills = MasterData.GenericSkill.Values.Where(skill => skill.id is >= FirstSkill and <= LastSkill)
            .ToArray();
        return Odds.Draw(skills, skill => 1 << ((int)Id.RARITY.RARE_5 - skill.rarity)).id;
    }
}
