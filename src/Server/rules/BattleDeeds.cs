using static Network.ApiBattleFinish;
using Deed = Id.CHALLENGE_ACTION_TYPES;

namespace Server;

/// <summary>
/// Counts a battle for the challenges. The game reports what happened in it; more than the team and the quest make
/// possible is not believed.
/// </summary>
public static class BattleDeeds
{
    public static void Count(Turn turn, MasterQuest.Items quest, CommonDeckResultData team, BattleDetailData detail)
    {
        var account = turn.Account;
        foreach (var chara in account.Charas.Where(chara => Used(chara.uid, team.charas!, detail.use_charas)))
            Goals.Count(turn, Deed.BATTLE_CHARA, chara.cid);
        foreach (var card in account.Cards.Where(card => Used(card.uid, team.cards!, detail.use_cards)))
            Goals.Count(turn, Deed.BATTLE_CARD, card.cid);
        foreach (var arms in account.Arms.Where(arms => team.arms.Contains(arms.uid)))
        {
            var uses = (detail.use_arms ?? []).FirstOrDefault(use => use?.uid == arms.uid)?.cnt ?? 0;
            Goals.Count(turn, Deed.BATTLE_ARMS, arms.aid, Math.Clamp(uses, 0, new ArmsData(arms).UseCount));
        }
        CountEnemies(turn, quest, detail.enemy ?? []);
    }

    static bool Used(long uid, long[] team, long[]? reported) =>
        team.Contains(uid) && reported != null && reported.Contains(uid);

    static void CountEnemies(Turn turn, MasterQuest.Items quest, BattleDetailEnemyData[] reported)
    {
        var waves = MasterData.Wave.Values.Where(wave => wave.quest == quest.id).ToArray();
        var kinds = waves.SelectMany(wave => EnemiesOf(wave.id)).ToHashSet();
        var left = waves.Sum(wave => wave.spawn_num);
        foreach (var enemy in reported.Where(enemy => enemy != null && kinds.Contains(enemy.id)))
        {
            var fallen = Math.Clamp(enemy.cnt, 0, left);
            left -= fallen;
            Goals.Count(turn, Deed.BATTLE_ENEMY, enemy.id, fallen);

            (Deed Deed, int Count)[] causes =
            [
                (Deed.BATTLE_ENEMY_SKILL, enemy.skill),
                (Deed.BATTLE_ENEMY_ARMS, enemy.arms),
                (Deed.BATTLE_ENEMY_NORMAL, enemy.normal),
            ];
            foreach (var cause in causes)
            {
                // An enemy falls to one cause only, so the causes together can't exceed the fallen.
                var count = Math.Clamp(cause.Count, 0, fallen);
                fallen -= count;
                Goals.Count(turn, cause.Deed, enemy.id, count);
            }
        }
    }

    static IEnumerable<int> EnemiesOf(int wave) =>
    [
        .. MasterData.EnemyTable.Values.Where(row => row.wave == wave).Select(row => row.enemy),
        .. MasterData.Boss.Values.Where(row => row.wave == wave).Select(row => row.enemy),
    ];
}
