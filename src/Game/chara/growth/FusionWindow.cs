using QvUtil;
using Layers = AeId.CharacterFusionStatus;

/// <summary>
/// The window of the fusion screen: the base's icon, and its level, gauge and stats before and after.
/// </summary>
public sealed class FusionWindow(Qv.Atlas atlas) : IScreenPart
{
    readonly record struct Row(
        int Before, int Arrow, int After, Func<CharaData, int> Now, Func<FusionCharaExp, int> Then);

    static readonly Row[] rows_ =
    [
        new(Layers.CharacterLvBefore, Layers.FusionArrowLv, Layers.CharacterLvAfter,
            chara => chara.Lv, fusion => fusion.FusionLv),
        new(Layers.StrengthBefore, Layers.FusionArrowStrength, Layers.StrengthAfter,
            chara => chara.Str, fusion => fusion.Str),
        new(Layers.VitalityBefore, Layers.FusionArrowVitality, Layers.VitalityAfter,
            chara => chara.Vit, fusion => fusion.Vit),
        new(Layers.TechnicBefore, Layers.FusionArrowTechnic, Layers.TechnicAfter,
            chara => chara.Tec, fusion => fusion.Tec),
        new(Layers.MentaBefore, Layers.FusionArrowMental, Layers.MentaAfter,
            chara => chara.Men, fusion => fusion.Men),
    ];

    readonly IconPlaces icon_ = new(FeedKind.Chara, Id.Ae.CharacterIcon192, nameof(Layers.CharaIcon));
    readonly Qv.AePlayer ae_ = Loader.AePlayer.LoadAsync(Id.Ae.CharacterFusionStatus, atlas);
    AeLayerGauge gauge_;

    public bool Ready => ae_.Ready && icon_.Ready;

    /// <summary>The place of the base was tapped, filled or not.</summary>
    public bool Tap => ae_[Layers.CharaUnselectedFrame].Tap;

    public bool LongTap => icon_.LongTapIndex >= 0;

    /// <summary>Takes its place on the screen.</summary>
    public void Init(Qv.AeLayer place)
    {
        place.AePlayer = ae_;
        icon_.Mount(ae_);
        ae_[Layers.ExpBar] = gauge_ = new(ae_[Layers.ExpBar]);
        ae_.Play();
    }

    public void Show(FusionCharaExp fusion)
    {
        var chara = fusion.Chara;
        var empty = MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_EMPTY];
        icon_.Show(chara == null ? [] : [chara.UID]);
        foreach (var row in rows_)
        {
            ae_[row.Before].String = chara == null ? empty : row.Now(chara).ToString();
            ae_[row.After].String = fusion.LvUp ? row.Then(fusion).ToString() : empty;
            ae_[row.Arrow].Visible = fusion.LvUp;
        }
        if (chara is { IsLvCap: true }) MarkCap(Layers.CharacterLvBefore);
        if (fusion is { LvUp: true, IsFusionLvCap: true }) MarkCap(Layers.CharacterLvAfter);
        gauge_.Rate = fusion.ExpRate;
        ae_[Layers.RemainingExpNum].String = chara == null ? "" : fusion.RemainNextExp.ToString();
        ae_[Layers.OverExpNum].String = fusion.OverExp == 0 ? "" : fusion.OverExp.ToString();
        ae_[Layers.OverExpWord].Visible = fusion.OverExp != 0;
    }

    public void Delete()
    {
        ae_.Delete();
        icon_.Delete();
    }

    void MarkCap(int layer) =>
        ae_[layer].String = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.COMMON_RED, ae_[layer].String);
}
