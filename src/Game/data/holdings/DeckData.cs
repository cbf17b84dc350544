using Network;

/// <summary>A team: its leader, further characters, cards and arms. Editors work on a <see cref="Clone"/>.</summary>
public sealed class DeckData : HoldDataBase
{
    public DeckData(Api.CommonDeckResultData record)
    {
        UID = record.uid;
        Name = record.name;
        DeckNo = record.num;
        SetData(record);
    }

    /// <summary>Characters beside the leader, by slot.</summary>
    public List<long> CharaUIDs { get; private set; } = [];

    /// <summary>By slot; 0 or less is an empty one.</summary>
    public List<long> ArmsUIDs { get; private set; } = [];

    public List<long> CardUIDs { get; private set; } = [];
    public string Name { get; set; }
    public long UID { get; set; }
    public long LeaderUID { get; set; }

    /// <summary>From 0.</summary>
    public int DeckNo { get; set; }

    /// <summary>Name and number stay.</summary>
    public void SetData(Api.CommonDeckResultData record)
    {
        LeaderUID = record.lcuid;
        CharaUIDs = [.. record.charas ?? []];
        ArmsUIDs = [.. record.arms ?? []];
        CardUIDs = [.. record.cards ?? []];
    }

    public override DeckData Clone()
    {
        var copy = (DeckData)base.Clone();
        copy.CharaUIDs = [.. CharaUIDs];
        copy.ArmsUIDs = [.. ArmsUIDs];
        copy.CardUIDs = [.. CardUIDs];
        return copy;
    }

    public CharaData Leader => UserData.Chara[LeaderUID];

    /// <summary>Characters and cards, the leader not counted.</summary>
    public int DeckCount => CharaUIDs.Count + CardUIDs.Count;

    public int DeckMin => MasterData.Constants[Id.CONSTANTS.DECK_CHARA_MIN];
    public int DeckMax => MasterData.Constants[Id.CONSTANTS.DECK_CHARA_MAX];
    public bool CanSave => DeckCount >= DeckMin && DeckCount <= DeckMax;

    /// <summary>The arms before the first empty slot.</summary>
    public List<long> SaveArmsUIDs => [.. ArmsUIDs.TakeWhile(uid => uid > 0)];

    int CharaPower => Leader.CombatPower + CharaUIDs.Sum(uid => UserData.Chara[uid].CombatPower);

    public int TotalFightPower => CharaPower + CardUIDs.Sum(uid => UserData.Card[uid].CombatPower(UID));

    /// <summary>What the power of the team's cards follows from.</summary>
    public float CharaCombatPowerAvg => CharaPower / (float)(CharaUIDs.Count + 1);

    /// <summary>The pile that a battle draws from, in random order: no leader, no arms.</summary>
    public DeckStuff[] Shuffle()
    {
        DeckStuff[] pile =
        [
            .. CharaUIDs.Select(uid => new DeckStuff(uid, (int)DeckStuff.CardType.Chara)),
            .. CardUIDs.Select(uid => new DeckStuff(uid, (int)DeckStuff.CardType.Card)),
        ];
        return [.. pile.OrderBy(_ => Engine.Rng.Lots.Value)];
    }

    public bool ContainsChara(long uid) => LeaderUID == uid || CharaUIDs.Contains(uid);

    /// <summary>A member that takes the lead leaves its slot to the old leader.</summary>
    public void ChangeLeader(long uid)
    {
        var slot = CharaUIDs.IndexOf(uid);
        if (slot >= 0) CharaUIDs[slot] = LeaderUID;
        LeaderUID = uid;
    }

    /// <summary>
    /// Replaces <paramref name="before"/> by <paramref name="after"/>; -1 stands for an empty slot, so that it adds or
    /// removes.
    /// </summary>
    public void ChangeCharaUIDs(long before, long after) => Change(CharaUIDs, before, after);
    public void ChangeCardUIDs(long before, long after) => Change(CardUIDs, before, after);
    public void ChangeArmsUIDs(long before, long after) => Change(ArmsUIDs, before, after);

    static void Change(List<long> uids, long before, long after)
    {
        var slot = uids.IndexOf(before);
        if (slot >= 0) uids[slot] = after;
        else uids.Add(after);
        uids.RemoveAll(uid => uid < 0);
    }

    /// <summary>How many of its characters have the element.</summary>
    public int GetElementCount(int element) =>
        (Leader.Element == element ? 1 : 0) + CharaUIDs.Count(uid => uid > 0 && UserData.Chara[uid].Element == element);

    /// <summary>How many share the commonest element.</summary>
    public int GetElementMax() => Enumerable.Range((int)Id.ELEMENT.RED, 5).Max(GetElementCount);
}
