using Layers = AeId.ArmsStatus;
using Sprites = AtlasId.ArmsScene;
using Text = Id.SYSTEM_TEXT;

/// <summary>
/// One value of a stack of arms in the forge: its level as a gauge, the cost of the next one, and its button.
/// </summary>
public sealed class ArmsStatusPlate
{
    public enum GaugeCol
    {
        Blue,
        Green,
        Orange,
        Max,
        None,
    }

    static readonly int[] LV_GAUGE =
    [
        Layers.StatusLv01Gauge, Layers.StatusLv02Gauge, Layers.StatusLv03Gauge, Layers.StatusLv04Gauge,
        Layers.StatusLv05Gauge, Layers.StatusLv06Gauge, Layers.StatusLv07Gauge, Layers.StatusLv08Gauge,
        Layers.StatusLv09Gauge, Layers.StatusLv10Gauge,
    ];

    /// <summary>Only as many show as there are levels.</summary>
    static readonly int[] sockets_ =
    [
        Layers.StatusLv01Socket, Layers.StatusLv02Socket, Layers.StatusLv03Socket, Layers.StatusLv04Socket,
        Layers.StatusLv05Socket, Layers.StatusLv06Socket, Layers.StatusLv07Socket, Layers.StatusLv08Socket,
        Layers.StatusLv09Socket, Layers.StatusLv10Socket,
    ];

    static readonly int[] GAUGE_ATLAS = [Sprites.LvGaugeBlue, Sprites.LvGaugeGreen, Sprites.LvGaugeOrange];

    readonly Qv.AePlayer ae_;
    readonly Qv.Atlas atlas_;

    public ArmsStatusPlate(Qv.AePlayer ae, Qv.Atlas atlas, ArmsLvType type, Text name, int mark)
    {
        ae_ = ae;
        atlas_ = atlas;
        Type = type;
        var texts = MasterData.TextSystem;
        ae[Layers.StatusName].String = texts[name];
        ae[Layers.StatusMark].Texture = atlas[mark];
        ae[Layers.LevelCaption].String = texts[Text.COMMON_LV];
        ae[Layers.StatusResourceArmsText].String = texts[Text.ARMS_MIX_CONSUME_NUM];
        ae[Layers.PowerStButtonText].String = texts[Text.CHARA_LIST_MIX_BTN];
    }

    public ArmsLvType Type { get; }

    public bool Tap => ae_.Active && ae_[Layers.PowerStButton].Tap;

    /// <summary>
    /// The colour of a segment, from 0. Every ten levels the gauge starts anew in the next colour, over the last one.
    /// </summary>
    public static GaugeCol Segment(int lv, int segment)
    {
        var band = lv / LV_GAUGE.Length - (segment < lv % LV_GAUGE.Length ? 0 : 1);
        return band < 0 ? GaugeCol.None : (GaugeCol)(band % (int)GaugeCol.Max);
    }

    /// <summary>Null hides the plate.</summary>
    public void Show(ArmsData? arms)
    {
        ae_.Stop();
        if (arms == null) return;
        ae_.Play();
        var lv = arms.GetLv(Type);
        var cap = arms.GetLvMax(Type);
        ShowGauge(lv);
        for (var i = 0; i < sockets_.Length; i++) ae_[sockets_[i]].Visible = i < cap;

        var cost = arms.NextCost(Type);
        var lacks_arms = arms.Quantity < cost?.num;
        var lacks_credit = UserData.Player.Credit < cost?.money;
        ae_[Layers.StatusLvBefore].String = Number(lv, red: lv >= cap);
        ae_[Layers.StatusLvAfter].String = cost == null
            ? MasterData.TextSystem[Text.COMMON_EMPTY]
            : Number(lv + 1, red: lv + 1 >= cap);
        ae_[Layers.StatusResourceArmsNum].String = cost == null ? "" : Number(cost.num, lacks_arms);
        ae_[Layers.StatusResourceCredit].String = cost == null ? "" : Number(cost.money, lacks_credit);

        ae_[Layers.ArmsNone].String = ae_[Layers.CreditNone].String =
            cost == null ? MasterData.TextSystem[Text.COMMON_EMPTY] : "";

        var works = cost != null && !lacks_arms && !lacks_credit;
        ae_[Layers.StatusLvArrow].Visible = ae_[Layers.PowerStButton].Active = works;
        ae_[Layers.PowerStButtonBlack].Visible = !works;
    }

    static string Number(int value, bool red) =>
        red ? MasterData.TextSystem.Format(Text.COMMON_RED, value) : value.ToString();

    void ShowGauge(int lv)
    {
        for (var i = 0; i < LV_GAUGE.Length; i++)
        {
            var color = Segment(lv, i);
            ae_[LV_GAUGE[i]].Visible = color != GaugeCol.None;
            if (color != GaugeCol.None) ae_[LV_GAUGE[i]].Texture = atlas_[GAUGE_ATLAS[(int)color]];
        }
    }
}
