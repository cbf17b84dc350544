namespace Server;

/// <summary>Who is in a team, and what it is called.</summary>
public static class Teams
{
    public static ApiDeckEdit.ResultData Edit(Turn turn, ApiDeckEdit.SendData sent)
    {
        var account = turn.Account;
        var team = Held(account, sent.deck_uid);
        var members = sent.chara_uids ?? [];
        var cards = sent.card_uids ?? [];
        var arms = sent.arm_uids ?? [];
        if (members.Length + cards.Length > Rule.Constant(Id.CONSTANTS.DECK_CHARA_MAX)) throw new Refusal("count");
        if (arms.Length > Rule.Constant(Id.CONSTANTS.DECK_ARMS_MAX)) throw new Refusal("count");

        var fighters = account.Charas.Where(chara => !Characters.IsFusionOnly(chara.cid));
        CheckHeld([sent.leader_uid, .. members], fighters.Select(chara => chara.uid));
        CheckHeld(cards, account.Cards.Select(card => card.uid));
        CheckHeld(arms, account.Arms.Select(stack => stack.uid));

        // The game shows no "new" marks on the members of a team. Without this the mark would come back on whoever
        // leaves it.
        ClearNewMarks(account, team);
        team.lcuid = sent.leader_uid;
        team.charas = members;
        team.cards = cards;
        team.arms = arms;
        ClearNewMarks(account, team);
        return new();
    }

    public static ApiDeckNameChange.ResultData Rename(Turn turn, ApiDeckNameChange.SendData sent)
    {
        var team = Held(turn.Account, sent.deck_uid);
        if (!Names.IsTeam(sent.name)) return new() { success = false };
        team.name = sent.name;
        return new() { success = true };
    }

    public static bool Contains(CommonDeckResultData team, long charaUid) =>
        team.lcuid == charaUid || team.charas.Contains(charaUid);

    static CommonDeckResultData Held(Account account, long uid) =>
        account.Decks.Find(team => team.uid == uid) ?? throw new Refusal("uid");

    /// <summary>Refuses uids that are not held, and uids that are named twice.</summary>
    static void CheckHeld(long[] uids, IEnumerable<long> held)
    {
        if (uids.Intersect(held).Count() != uids.Length) throw new Refusal("uid");
    }

    static void ClearNewMarks(Account account, CommonDeckResultData team)
    {
        foreach (var chara in account.Charas.Where(chara => Contains(team, chara.uid))) chara.isnew = false;
        foreach (var card in account.Cards.Where(card => team.cards.Contains(card.uid))) card.isnew = false;
    }
}
