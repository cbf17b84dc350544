namespace Server;

/// <summary>
/// Experience and levels of the player and of characters. A total stops where the highest level begins.
/// </summary>
public static class Experience
{
    public static void Give(CommonCharaResultData chara, int gain)
    {
        var most = MasterData.ExpChara[Rule.Constant(Id.CONSTANTS.CHARA_LEVEL_MAX)].exp;
        chara.exp = Math.Min(most, GameCalc.AddCapped(chara.exp, gain));
        chara.lv = MasterData.ExpChara.GetLv(chara.exp);
    }

    /// <summary>
    /// Gives the player experience. A new rank fills the stamina to its maximum; stamina above that stays.
    /// </summary>
    public static void GivePlayer(Turn turn, int gain)
    {
        var account = turn.Account;
        var most = MasterData.ExpUser[Rule.Constant(Id.CONSTANTS.USER_LEVEL_MAX)].exp;
        account.Exp = Math.Min(most, GameCalc.AddCapped(account.Exp, gain));
        var rank = MasterData.ExpUser.GetLv(account.Exp);
        if (rank <= account.Rank) return;

        var stamina = Stamina.Now(account, turn.Now);
        account.Rank = rank;
        Stamina.Set(account, Math.Max(stamina, Stamina.Max(account)), turn.Now);
        Goals.Reach(turn, Id.CHALLENGE_ACTION_TYPES.PLAYER_RANK, rank);
    }
}
