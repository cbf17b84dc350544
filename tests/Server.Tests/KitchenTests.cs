using Param = Network.ApiArmPowerUp.PowerUpParam;

namespace Server.Tests;

public sealed class KitchenTests
{
    const int Omelette = 1, RiceBall = 4, Tofu = 5, Pudding = 8, Feast = 12;
    const int Oar = 3001, CedarBall = 3002, Ladle = 3003;

    [Fact]
    public void WhatTheScreensExcludeIsRefusedAndChangesNothing()
    {
        using var game = new ServerHost();
        long[] spare = [];
        long capped = 0, worn = 0, favourite = 0, friend = 0, oar = 0, ball = 0, ladle = 0;
        game.Enter().With(account =>
        {
            spare = [.. Enumerable.Range(0, 12).Select(_ => account.Food(RiceBall).LastUid)];
            capped = account.Food(Omelette, MasterData.Foods[Omelette].lv_max).LastUid;
            worn = account.Food(Omelette).LastUid;
            favourite = account.Food(Omelette).LastUid;
            friend = account.Chara(1005).LastUid;
            oar = account.Arms(Oar, 99).LastUid;
            ball = account.Arms(CedarBall, 0).LastUid;
            ladle = account.Arms(Ladle, 99).LastUid;
            account.Item(MasterData.Foods[Tofu].recipe, 1).Credit(MasterData.Foods[Tofu].make_credit);
            account.Send<ApiEquipFood.ResultData>(new ApiEquipFood.SendData { chara_uid = friend, food_uids = [worn] });
            account.Send<ApiFoodFavorite.ResultData>(
                new ApiFoodFavorite.SendData { food_uid = favourite, is_favorite = true });
            account.Send<DebugApiChangeArmLv.ResultData>(
                new DebugApiChangeArmLv.SendData
                {
                    arm_uid = oar,
                    param = Param.POWER,
                    level = MasterData.Arms[Oar].power_lv,
                });
        });
        const long Foreign = 77;
        (string Code, Func<Api> Request)[] cases =
        [
            ("recipe", () => new ApiFoodCooking(999)),
            ("recipe", () => new ApiFoodCooking(Feast)),
            ("credit", () => new ApiFoodCooking(Pudding)),
            ("material", () => new ApiFoodCooking(Tofu)),
            ("uid", () => new ApiFoodMix(Foreign, [spare[0]])),
            ("level", () => new ApiFoodMix(capped, [spare[0]])),
            ("count", () => new ApiFoodMix(spare[0], [])),
            ("count", () => new ApiFoodMix(spare[0], spare[1..])),
            ("uid", () => new ApiFoodMix(spare[0], [spare[1], spare[0]])),
            ("uid", () => new ApiFoodMix(spare[0], [spare[1], spare[1]])),
            ("uid", () => new ApiFoodMix(spare[0], [spare[1], worn])),
            ("uid", () => new ApiFoodMix(spare[0], [spare[1], favourite])),
            ("count", () => new ApiFoodSell([])),
            ("count", () => new ApiFoodSell(spare[1..])),
            ("uid", () => new ApiFoodSell([spare[0], spare[0]])),
            ("uid", () => new ApiFoodSell([spare[0], worn])),
            ("uid", () => new ApiFoodSell([spare[0], favourite])),
            ("uid", () => new ApiFoodSell([spare[0], Foreign])),
            ("uid", () => new ApiEquipFood(Foreign, [spare[0]])),
            ("uid", () => new ApiEquipFood(friend, [Foreign])),
            ("count", () => new ApiEquipFood(friend, spare[..2])),
            ("uid", () => new ApiArmPowerUp(Foreign, Param.POWER)),
            ("param", () => new ApiArmPowerUp(ladle, (Param)4)),
            ("level", () => new ApiArmPowerUp(oar, Param.POWER)),
            ("arms", () => new ApiArmPowerUp(ball, Param.POWER)),
            ("credit", () => new ApiArmPowerUp(ladle, Param.POWER)),
        ];
        Assert.All(cases, one => Assert.EndsWith(one.Code, game.Refused(one.Request())));
        game.CheckHoldings();

        game.With(account =>
        {
            for (var held = UserData.Foods.Count; held < UserData.Foods.HolderMax; held++) account.Food(RiceBall);
        });
        Assert.EndsWith("box", game.Refused(new ApiFoodCooking(Omelette)));
        game.CheckHoldings();
    }

    [Fact]
    public void FusingAndForgingCountForTheirChallenges()
    {
        using var game = new ServerHost();
        long feed = 0, oar = 0;
        game.Enter().With(account =>
        {
            feed = account.Food(RiceBall).LastUid;
            oar = account.Arms(Oar, 99).LastUid;
            account.Credit(99999);
            foreach (var goal in MasterData.Challenges.Values.Where(goal => Counted.Contains(goal.action_type)))
                account.Challenge(goal.disp_trigger_id, DebugApiChangeChallenge.ChallengeState.STATE_RECEIVED);
        });
        var cooked = game.Ask(new ApiFoodCooking(Omelette));
        Assert.Equal((1, 0, true), (cooked.food!.lv, cooked.food.exp, cooked.food.isnew));
        game.Ask(new ApiFoodMix(cooked.food.uid, [feed]));
        Assert.Equal(1, game.Ask(new ApiArmPowerUp(oar, Param.EXTRA)).arm.ex);
        var goals = game.Ask(new ApiChallengeList()).challenges;
        Assert.All(Counted, action =>
            Assert.Contains(goals, goal => MasterData.Challenges[goal.cid].action_type == action && goal.cnt == 1));
    }

    static Id.CHALLENGE_ACTION_TYPES[] Counted =>
        [Id.CHALLENGE_ACTION_TYPES.FOOD_POWERUP, Id.CHALLENGE_ACTION_TYPES.ARMS_POWERUP];
}
