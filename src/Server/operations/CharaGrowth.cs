/*
 * Changes the characters that an account holds and refuses requests that break a rule. Mix, RankUp
 * and PowerUpSkills look up the base with Characters.Held, change that record and send it back,
 * while Sell turns characters into credit. Characters.Spend supplies the characters that are used
 * up. The methods share no state of their own; what they change belongs to the turn's account.
 */
namespace Server;

/// <summary>Fusion, rank-up, skill power-up and selling of characters.</summary>
public static class CharaGrowth
{
    public static ApiCharaMix.ResultData Mix(Turn turn, ApiCharaMix.SendData sent)
    {
        var chara = Characters.Held(turn.Account, sent.base_chara_uid);
        if (chara.lv >= Rule.Constant(Id.CONSTANTS.CHARA_LEVEL_MAX)) throw new Refusal("level");
        foreach (var feed in Characters.Spend(turn.Account, sent.material_chara_uids, chara.uid))
            Experience.Give(chara, new CharaData(feed).MixExp(chara.elm));
        // Called once for a fusion, however many characters it used, whereas Sell passes the
        // number sold.
        Goals.Count(turn, Id.CHALLENGE_ACTION_TYPES.CHARA_POWERUP);
        return new() { chara = chara };
    }

    public static ApiCharaRankUp.ResultData RankUp(Turn turn, ApiCharaRankUp.SendData sent)
    {
        var account = turn.Account;
        var chara = Characters.Held(account, sent.chara_uid);
        var cost = MasterData.CharaRankUpMaterials[chara.cid, chara.rank + 1];
        // The cost row is that of the rank to be reached: a character of rank 2 needs the row for
        // rank 3. The limit and a missing row are both checked before anything is paid.
        if (chara.rank >= MasterData.Chara[chara.cid].max_rank || cost == null) throw new Refusal("rank");

        Money.PayCredit(account, cost.price);
        foreach (var (material, count) in cost.Needs(chara.elm)) Money.TakeMaterial(account, material, count);
        Characters.SetRank(chara, chara.rank + 1);
        Goals.Count(turn, Id.CHALLENGE_ACTION_TYPES.CHARA_RANK_UP);
        return new() { chara = chara };
    }

    public static ApiCharaSkillPowerUp.ResultData PowerUpSkills(Turn turn, ApiCharaSkillPowerUp.SendData sent)
    {
        var record = Characters.Held(turn.Account, sent.base_uid);
        var chara = new CharaData(record);
        var feed = new CharaData(Characters.Spend(turn.Account, [sent.mix_uid], chara.UID)[0]);
        if (chara.IsMix || feed.IsMix) throw new Refusal("uid");

        var choice = new SkillChoice(chara, feed);
        var ids = sent.skill_ids ?? [];
        var kept = ids.Distinct()
            .Select(id => choice.Rows.Find(row => row.Id == id) ?? throw new Refusal("skill"))
            .ToList();
        // Distinct drops repeats, so ids of [5, 5] leave one row against a length of 2 and are
        // refused. A null list counts as empty, and CanStart decides on that.
        if (kept.Count != ids.Length || !choice.CanStart(kept)) throw new Refusal("skill");
        Characters.SetSkills(record, [.. kept.Select(row => (row.Id, row.AfterLv))]);
        return new() { chara = record };
    }

    public static ApiCharaSell.ResultData Sell(Turn turn, ApiCharaSell.SendData sent)
    {
        var sold = Characters.Spend(turn.Account, sent.chara_uids);
        var price = sold.Sum(chara => GameCalc.CalcCharaSellMoney(chara.cid, chara.rank));
        Goals.Count(turn, Id.CHALLENGE_ACTION_TYPES.CHARA_SELL, times: sold.Length);
        return new() { receive = new Delivery(turn).Add(Id.ITEM_TYPES.CREDIT, 0, price).Record };
    }
}
