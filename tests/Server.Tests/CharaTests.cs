using System.Threading.Tasks;

namespace Server.Tests;

/// <summary>What the server allows with characters and teams.</summary>
public class CharaTests
{
    const int FusionOnly = 1031;

    [Fact]
    public void WhatTheGameWouldNotSendIsRefusedAndChangesNothing()
    {
        using var host = new ServerHost().Enter().With(account =>
        {
            account.Chara(1004, level: 60, rank: 5)
                .Chara(FusionOnly)
                .Chara(1005)
                .Chara(1006, rank: 2)
                .AllCharas()
                .AllCards()
                .AllArms(1);
            account.Credit(100_000);
        });
        var all = UserData.Chara.Keys.ToArray();
        var leader = all[0];
        var member = all[1];
        var master = all[3];
        var fodder = all[4];
        var locked = all[5];
        var pupil = all[6];
        var spare = all[7..^1];
        host.Ask(new ApiCharaFavorite(locked, true));
        UserData.Chara[locked].Favorite = true;
        var own = Skill(pupil);
        var teacher = spare.First(uid => Skill(uid) != own);
        var taught = Skill(teacher);
        var team = UserData.Deck.GetByDeckNo(0)!.UID;
        long[] cards = [.. UserData.Card.Keys], arms = [.. UserData.Arms.Keys];
        const long foreign = 12345;

        (string Why, Func<Api> Request)[] cases =
        [
            ("no feed", () => new ApiCharaMix(leader, [])),
            ("eleven feeds", () => new ApiCharaMix(leader, spare[..11])),
            ("a feed twice", () => new ApiCharaMix(leader, [spare[0], spare[0]])),
            ("the base as its feed", () => new ApiCharaMix(pupil, [spare[0], pupil])),
            ("a favourite as feed", () => new ApiCharaMix(leader, [spare[0], locked])),
            ("a member as feed", () => new ApiCharaMix(pupil, [member])),
            ("a foreign feed", () => new ApiCharaMix(leader, [foreign])),
            ("a base at the cap", () => new ApiCharaMix(master, [spare[0]])),
            ("the highest rank", () => new ApiCharaRankUp(master)),
            ("no materials", () => new ApiCharaRankUp(leader)),
            ("a foreign character", () => new ApiCharaRankUp(foreign)),
            ("a slot left empty", () => new ApiCharaSkillPowerUp(pupil, teacher, [taught])),
            ("a skill twice", () => new ApiCharaSkillPowerUp(pupil, teacher, [taught, taught])),
            ("nobody's skill", () => new ApiCharaSkillPowerUp(pupil, teacher, [taught, 201])),
            ("more skills than slots", () => new ApiCharaSkillPowerUp(teacher, pupil, [own, taught])),
            ("no gain", () => new ApiCharaSkillPowerUp(teacher, pupil, [taught])),
            ("a base for fusion only", () => new ApiCharaSkillPowerUp(fodder, teacher, [taught])),
            ("a favourite as teacher", () => new ApiCharaSkillPowerUp(fodder, locked, [Skill(locked)])),
            ("selling the leader", () => new ApiCharaSell([spare[0], leader])),
            ("selling a favourite", () => new ApiCharaSell([locked])),
            ("selling eleven", () => new ApiCharaSell(spare[..11])),
            ("a foreign team", () => new ApiDeckEdit(foreign, leader, [], [], [])),
            ("the leader as member", () => new ApiDeckEdit(team, leader, [leader], [], [])),
            ("a member for fusion only", () => new ApiDeckEdit(team, leader, [fodder], [], [])),
            ("nineteen in a team", () => new ApiDeckEdit(team, leader, spare[..17], [], cards[..2])),
            ("a card twice", () => new ApiDeckEdit(team, leader, [], [], [cards[0], cards[0]])),
            ("four arms", () => new ApiDeckEdit(team, leader, [], arms[..4], [])),
            ("a card as arms", () => new ApiDeckEdit(team, leader, [], [cards[0]], [])),
            ("renaming a foreign team", () => new ApiDeckNameChange(foreign, "一番隊")),
        ];
        Assert.All(cases, one => host.Refused(one.Request()));
        host.CheckHoldings();

        // The same characters are accepted when the request is sound.
        Assert.Equal(own, host.Ask(new ApiCharaSkillPowerUp(pupil, teacher, [taught, own])).chara.gs2);

        static int Skill(long uid) => UserData.Chara[uid].GeneralSkillId[0];
    }

    [Fact]
    public async Task AFusionOrASaleThatIsSentAgainActsOnce()
    {
        using var server = new TestServer();
        var player = await new Player(server.Address).Enter();
        var account = new AccountSetup(server.Address, player.Hash, player.Session).Chara(1005).Chara(1006);
        var uids = account.Charas().Select(chara => chara.uid).ToArray();

        var mix = player.Form(new ApiCharaMix.SendData { base_chara_uid = uids[0], material_chara_uids = [uids[3]] });
        var exp = player.Read<ApiCharaMix.ResultData>(await player.Post<ApiCharaMix.ResultData>(mix)).chara.exp;
        Assert.Equal(
            exp, player.Read<ApiCharaMix.ResultData>(await player.Post<ApiCharaMix.ResultData>(mix)).chara.exp);
        var sale = player.Form(new ApiCharaSell.SendData { chara_uids = [uids[4]] });
        var credit =
            player.Read<ApiCharaSell.ResultData>(
                await player.Post<ApiCharaSell.ResultData>(sale)).receive!.credit![0].qty;
        player.Read<ApiCharaSell.ResultData>(await player.Post<ApiCharaSell.ResultData>(sale));

        Assert.Equal([exp, 0, 0], account.Charas().Select(chara => chara.exp));
        Assert.Equal(credit, (await player.LogIn()).credit);
    }

    [Fact]
    public void NewCharactersKnowOneSkillAndNoDedicationCallsOneForFusionOnly()
    {
        using var server = new TestServer();
        var skills = Enumerable.Range(0, 4000)
            .Select(_ => MasterData.GenericSkill[Characters.Make(1, 1001).gs1])
            .ToArray();
        Assert.All(skills, skill => Assert.InRange(skill.id, 101, 199));
        Assert.InRange(PerSkill(1) / PerSkill(2), 1.7, 2.3);
        Assert.Equal(0, Characters.Make(1, FusionOnly).gs1);
        Assert.DoesNotContain(FusionOnly, MasterData.Sake.Values.SelectMany(Odds.Summon).Select(row => row.Chara.id));

        double PerSkill(int rarity) =>
            skills.Where(skill => skill.rarity == rarity).CountBy(skill => skill.id).Average(pair => pair.Value);
    }
}
