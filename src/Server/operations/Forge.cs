namespace Server;

/// <summary>The power-up of arms.</summary>
public static class Forge
{
    /// <summary>
    /// Raises arms by using up pieces of the same kind. All pieces may be used up; the levels and the places in teams
    /// stay.
    /// </summary>
    public static ApiArmPowerUp.ResultData PowerUp(Turn turn, ApiArmPowerUp.SendData sent)
    {
        var stack = turn.Account.Arms.Find(held => held.uid == sent.arm_uid) ?? throw new Refusal("uid");
        if (!Enum.IsDefined(sent.param)) throw new Refusal("param");
        var cost = new ArmsData(stack).NextCost((ArmsLvType)sent.param) ?? throw new Refusal("level");
        if (stack.qty < cost.num) throw new Refusal("arms");

        Money.PayCredit(turn.Account, cost.money);
        stack.qty -= cost.num;
        switch (sent.param)
        {
            case ApiArmPowerUp.PowerUpParam.POWER: stack.pow++; break;
            case ApiArmPowerUp.PowerUpParam.COOL_TIME: stack.cool++; break;
            case ApiArmPowerUp.PowerUpParam.USE_COUNT: stack.cnt++; break;
            case ApiArmPowerUp.PowerUpParam.EXTRA: stack.ex++; break;
        }
        Goals.Count(turn, Id.CHALLENGE_ACTION_TYPES.ARMS_POWERUP);
        return new() { arm = stack };
    }
}
