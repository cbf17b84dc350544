using static Network.ApiBattleFinish;

/// <summary>What the player used in a battle and which enemies fell; the server counts it for challenges.</summary>
public sealed class BattleDetailLog : QvUtil.ISafeDelete
{
    readonly List<long> use_cards_ = [];
    readonly List<long> use_charas_ = [];
    readonly OrderedDictionary<long, BattleDetailArmsData> use_arms_ = [];
    readonly OrderedDictionary<int, BattleDetailEnemyData> enemys_ = [];

    public void UseCard(long uid) => use_cards_.Add(uid);

    public void UseChara(long uid) => use_charas_.Add(uid);

    public void UseArms(long uid)
    {
        use_arms_.TryAdd(uid, new() { uid = uid });
        use_arms_[uid].cnt++;
    }

    public void EnemyDestroy(int enemy_id) => Count(enemy_id);

    public void EnemyDestroyBySkill(int enemy_id) => Count(enemy_id).skill++;

    public void EnemyDestroyByArms(int enemy_id) => Count(enemy_id).arms++;

    public void EnemyDestroyByNormal(int enemy_id) => Count(enemy_id).normal++;

    /// <summary>The record for "battle/finish". A list without entries is absent.</summary>
    public BattleDetailData Get() => new()
    {
        use_cards = OrAbsent(use_cards_),
        use_charas = OrAbsent(use_charas_),
        use_arms = OrAbsent(use_arms_.Values),
        enemy = OrAbsent(enemys_.Values),
    };

    public void Delete()
    {
        use_cards_.Clear();
        use_charas_.Clear();
        use_arms_.Clear();
        enemys_.Clear();
    }

    BattleDetailEnemyData Count(int enemy_id)
    {
        enemys_.TryAdd(enemy_id, new() { id = enemy_id });
        var entry = enemys_[enemy_id];
        entry.cnt++;
        return entry;
    }

    static T[]? OrAbsent<T>(ICollection<T> entries) => entries.Count == 0 ? null : [.. entries];
}
