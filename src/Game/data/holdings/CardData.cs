using Network;

/// <summary>
/// A card: played from the battle hand, acts through one generic skill. Its power follows from the team that it is
/// played with.
/// </summary>
public sealed class CardData : HoldDataBase, IMarked, IUpdated<Api.CommonCardResultData>
{
    public CardData(long uid, int card_id, int lv)
    {
        UID = uid;
        CardId = card_id;
        Lv = lv;
    }

    public CardData(CardData other) : this(other.UID, other.CardId, other.Lv)
    {
        IsNew = other.IsNew;
        Favorite = other.Favorite;
        DeckNumber = other.DeckNumber;
    }

    public CardData(Api.CommonCardResultData record)
    {
        SetData(record);
        Favorite = record.fav;
    }

    public long UID { get; set; }
    public int CardId { get; set; }
    public int Lv { get; set; }

    /// <summary>The first team that has it, -1 for none; follows from the teams.</summary>
    public int DeckNumber { get; set; } = -1;

    public bool IsNew { get; set; }
    public bool Favorite { get; set; }

    /// <summary>The favourite mark stays: it changes with its own request only.</summary>
    public void SetData(Api.CommonCardResultData record)
    {
        UID = record.uid;
        CardId = record.cid;
        Lv = 1;
        IsNew = record.isnew;
    }

    public MasterCard.Items Mst => MasterData.Card[CardId];
    public string Name => Mst.name;
    public bool IsTeams => DeckNumber >= 0;

    /// <summary>The side that its skill aims at.</summary>
    public UnitForce GetTargetForce => MasterData.GenericSkill[Mst.skill].target switch
    {
        Id.SKILL_TARGET_TYPE.ALLY or Id.SKILL_TARGET_TYPE.MYSELF => UnitForce.Ally,
        Id.SKILL_TARGET_TYPE.ALL => UnitForce.Everyone,
        _ => UnitForce.Enemy,
    };

    public int CombatPower(long deck_uid) =>
        GameCalc.CombatPowerCard(this, UserData.Deck[deck_uid].CharaCombatPowerAvg);

    /// <summary>Sake power that playing it with that team takes.</summary>
    public int SummonCost(long deck_uid) =>
        (int)MathF.Floor(MasterData.ConstantsFloat[Id.CONSTANTS_FLOAT.CARD_SUMMON_COEFFICIENT] * CombatPower(deck_uid));

    /// <summary>Call it after the teams have changed.</summary>
    public void UpdateDeckNumber()
    {
        DeckNumber = UserData.Deck.GetNumberWith(deck => deck.CardUIDs.Contains(UID));
        if (IsTeams) IsNew = false;
    }

    public void NewFlagDown()
    {
        UserData.Card.NewFlagDownSet(UID);
        IsNew = false;
    }
}
