/*
 * Holds one stack of arms: its ids, a quantity and four levels that grow separately. SetData fills
 * it from a server record, and the battle values are worked out from the levels and the master row
 * each time they are read, so a changed level shows at once. The methods that take an ArmsLvType
 * let callers treat the four parameters alike, all by way of Pick.
 */
using Network;

/// <summary>A stack of arms, which the leader uses in battle.</summary>
public sealed class ArmsData : HoldDataBase, IUpdated<Api.CommonArmResultData>
{
    public ArmsData(long uid, int arms_id)
    {
        UID = uid;
        ArmsId = arms_id;
    }

    /// <summary>
    /// The copy has levels of its own, so changing them leaves the other stack alone. IsNew is not
    /// carried over.
    /// </summary>
    public ArmsData(ArmsData other) : this(other.UID, other.ArmsId)
    {
        PowerLv = other.PowerLv;
        CoolTimeLv = other.CoolTimeLv;
        UseCountLv = other.UseCountLv;
        ExtraLv = other.ExtraLv;
        Quantity = other.Quantity;
    }

    public ArmsData(Api.CommonArmResultData record) => SetData(record);

    public long UID { get; set; }
    public int ArmsId { get; set; }
    public int PowerLv { get; set; }
    public int CoolTimeLv { get; set; }
    public int UseCountLv { get; set; }
    public int ExtraLv { get; set; }
    public int Quantity { get; set; }
    public bool IsNew { get; set; }

    /// <summary>
    /// Overwrites the whole state in place, so references to this object see the new values.
    /// </summary>
    public void SetData(Api.CommonArmResultData record)
    {
        UID = record.uid;
        ArmsId = record.aid;
        Quantity = record.qty;
        IsNew = record.isnew;
        PowerLv = record.pow;
        CoolTimeLv = record.cool;
        UseCountLv = record.cnt;
        ExtraLv = record.ex;
    }

    public MasterArms.Items Mst => MasterData.Arms[ArmsId];
    public string Name => Mst.name;

    /// <summary>The "next" values go on beyond the highest level: compare with <see cref="GetLvMax"/> first.</summary>
    public int Power => PowerAt(PowerLv);
    public int NextPower => PowerAt(PowerLv + 1);
    public float CoolTime => CoolTimeAt(CoolTimeLv);
    public float NextCoolTime => CoolTimeAt(CoolTimeLv + 1);
    public int UseCount => UseCountAt(UseCountLv);
    public int NextUseCount => UseCountAt(UseCountLv + 1);
    public int Extra => (int)MathF.Floor(GameCalc.LvParam(Mst.extra_0, Mst.extra_9, ExtraLv, Mst.extra_lv));

    /// <summary>
    /// From 100 to 190 over 9 levels, level 3 gives 90 * 3 / 9 + 100 = 130. With a highest level of
    /// 0 the start value stays.
    /// </summary>
    int PowerAt(int lv) => (int)MathF.Floor(GameCalc.LvParam(Mst.power_0, Mst.power_9, lv, Mst.power_lv));
    /// <summary>
    /// The cast selects the float overload of LvParam, which keeps the fraction.
    /// </summary>
    float CoolTimeAt(int lv) => GameCalc.LvParam((float)Mst.cooltime_0, Mst.cooltime_9, lv, Mst.cooltime_lv);
    /// <summary>
    /// Rounded down: from 1 to 3 over 9 levels, level 4 still gives 1 and level 5 gives 2.
    /// </summary>
    int UseCountAt(int lv) => GameCalc.LvParam(Mst.use_count_0, Mst.use_count_9, lv, Mst.use_count_lv);

    /// <summary>
    /// Quantity itself keeps the full number.
    /// </summary>
    public int DispQuantity => Math.Min(Quantity, MasterData.Constants[Id.CONSTANTS.MAX_ARMS_COUNT]);

    public int GetLv(ArmsLvType type) => Pick(type, PowerLv, CoolTimeLv, UseCountLv, ExtraLv);

    /// <summary>The type of the parameter's <see cref="MasterExpArms"/> rows.</summary>
    public int GetGrowType(ArmsLvType type) =>
        Pick(type, Mst.power_grow, Mst.cooltime_grow, Mst.use_count_grow, Mst.extra_grow);

    public int GetLvMax(ArmsLvType type) => Pick(type, Mst.power_lv, Mst.cooltime_lv, Mst.use_count_lv, Mst.extra_lv);

    /// <summary>What the next level of a value costs; null at its cap.</summary>
    public MasterExpArms.Items? NextCost(ArmsLvType type) =>
        GetLv(type) < GetLvMax(type) ? MasterData.ExpArms[GetGrowType(type), GetLv(type) + 1] : null;

    /// <summary>
    /// None and Max give 0 for both level and cap, so NextCost returns null for them without
    /// looking up a row.
    /// </summary>
    static int Pick(ArmsLvType type, int power, int cool_time, int use_count, int extra) => type switch
    {
        ArmsLvType.Power => power,
        ArmsLvType.CoolTime => cool_time,
        ArmsLvType.UseCount => use_count,
        ArmsLvType.Extra => extra,
        _ => 0,
    };
}
