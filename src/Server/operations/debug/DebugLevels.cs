using Param = Network.ApiArmPowerUp.PowerUpParam;

namespace Server;

/// <summary>Debug requests that set a level, a rank or a total.</summary>
[Operation(Debug = true)]
public static class DebugLevels
{
    public static DebugApiChangeArmLv.ResultData ChangeArmLevel(Turn turn, DebugApiChangeArmLv.SendData sent)
    {
        var arm = DebugRule.Held(turn.Account.Arms, arm => arm.uid == sent.arm_uid);
        var kind = MasterData.Arms[arm.aid];
        switch (sent.param)
        {
            case Param.POWER: arm.pow = DebugRule.Within(sent.level, 0, kind.power_lv); break;
            case Param.COOL_TIME: arm.cool = DebugRule.Within(sent.level, 0, kind.cooltime_lv); break;
            case Param.USE_COUNT: arm.cnt = DebugRule.Within(sent.level, 0, kind.use_count_lv); break;
            case Param.EXTRA: arm.ex = DebugRule.Within(sent.level, 0, kind.extra_lv); break;
            default: throw new Refusal("value");
        }
        return new() { arm = arm };
    }

    public static DebugApiChangeCharaLv.ResultData ChangeCharaLevel(Turn turn, DebugApiChangeCharaLv.SendData sent)
    {
        var chara = DebugRule.Held(turn.Account.Charas, chara => chara.uid == sent.chara_uid);
        chara.lv = DebugRule.Within(sent.level, 1, Id.CONSTANTS.CHARA_LEVEL_MAX);
        chara.exp = MasterData.ExpChara[chara.lv].exp;
        return new() { exp = chara.exp };
    }

    public static DebugApiChangeCharaRank.ResultData ChangeCharaRank(Turn turn, DebugApiChangeCharaRank.SendData sent)
    {
        var chara = DebugRule.Held(turn.Account.Charas, chara => chara.uid == sent.chara_uid);
        Characters.SetRank(chara, DebugRule.Within(sent.rank, 1, MasterData.Chara[chara.cid].max_rank));
        return new();
    }

    public static DebugApiChangeFoodLv.ResultData ChangeFoodLevel(Turn turn, DebugApiChangeFoodLv.SendData sent)
    {
        var food = DebugRule.Held(turn.Account.Foods, food => food.uid == sent.food_uid);
        food.lv = DebugRule.Within(sent.level, 1, MasterData.Foods[food.fid].lv_max);
        food.exp = MasterData.ExpFood[food.lv].exp;
        return new() { exp = food.exp };
    }

    public static DebugApiChangeUserRank.ResultData ChangeUserRank(Turn turn, DebugApiChangeUserRank.SendData sent)
    {
        var account = turn.Account;
        // The stamina that has come back so far is limited by the old rank's maximum.
        Stamina.Now(account, turn.Now);
        account.Rank = DebugRule.Within(sent.rank, 1, Id.CONSTANTS.USER_LEVEL_MAX);
        account.Exp = MasterData.ExpUser[account.Rank].exp;
        return new() { exp = account.Exp };
    }

    public static DebugApiChangeCredit.ResultData ChangeCredit(Turn turn, DebugApiChangeCredit.SendData sent)
    {
        turn.Account.Credit = DebugRule.Within(sent.credit, 0, Id.CONSTANTS.MAX_CREDIT);
        return new() { credit = sent.credit };
    }

    public static DebugApiChangeCurrency.ResultData ChangeCurrency(Turn turn, DebugApiChangeCurrency.SendData sent)
    {
        turn.Account.Pay = DebugRule.Within(sent.pay, 0, Id.CONSTANTS.MAX_CURRENCY);
        turn.Account.Free = DebugRule.Within(sent.free, 0, Id.CONSTANTS.MAX_CURRENCY);
        return new() { currency = Money.Record(turn.Account) };
    }

    public static DebugApiChangeStamina.ResultData ChangeStamina(Turn turn, DebugApiChangeStamina.SendData sent)
    {
        turn.Account.Stamina = DebugRule.Within(sent.stamina, 0, Id.CONSTANTS.MAX_STAMINA_OVERFLOW);
        turn.Account.StaminaNext = turn.Now.AddMinutes(Rule.Constant(Id.CONSTANTS.STAMINA_RECOVER_MINUTE));
        return new() { stamina = Stamina.Record(turn.Account, turn.Now) };
    }
}
