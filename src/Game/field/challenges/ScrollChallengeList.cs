using QvUtil;
using Layers = AeId.ChallengeList;
using Sprites = AtlasId.Challenge;
using Status = ScrollChallengeList.RecodeData.eStatus;
using Text = Id.SYSTEM_TEXT;

/// <summary>The challenges of one tab, each with its progress, its reward and at most one button.</summary>
public sealed partial class ScrollChallengeList : RowList<ScrollChallengeList.RecodeData>
{
    /// <summary>How a row looks; a state without a caption has no button.</summary>
    sealed record Look(Text? Button, bool Stamped, bool Dark);

    static readonly Dictionary<Status, Look> looks_ = new()
    {
        [Status.ReportEnabled] = new(Text.CHALLENGE_REPORT_BTN, Stamped: true, Dark: false),
        [Status.Challenge] = new(Text.CHALLENGE_BTN, Stamped: false, Dark: false),
        [Status.ReportDisabled] = new(null, Stamped: false, Dark: false),
        [Status.DeliveryEnabled] = new(Text.CHALLENGE_DELIVERY_BTN, Stamped: true, Dark: false),
        [Status.DeliveryDisabled] = new(null, Stamped: false, Dark: true),
        [Status.Completed] = new(null, Stamped: true, Dark: true),
    };

    protected override (int, eTapState)[] TapLayers { get; } =
    [
        (Layers.ChallengeButton, eTapState.Tap),
        (Layers.ItemIconPos, eTapState.IconTap),
        (Layers.Black, eTapState.Detail),
    ];

    protected override (Id.Ae, int)? Icon => (Id.Ae.MaterialIconSmall160, Layers.ItemIconPos);

    protected override Goods? GoodsOf(RecodeData row) =>
        row.MD.item_type_id == 0 ? null : new(row.MD.item_type_id, row.MD.item_id, row.MD.quantity);

    protected override void Draw(RecodeData row, Qv.AePlayer cell, Qv.Atlas atlas)
    {
        var texts = MasterData.TextSystem;
        var shown = Math.Min(row.Count, row.MD.goal);
        cell[Layers.ChallengeDescriptionText].String = row.MD.text;
        cell[Layers.ProgressText].String = texts[Text.CHALLENGE_PROGRESS];
        cell[Layers.ProgressNum].String = texts.Format(Text.COMMON_FRACTION, shown, row.MD.goal);
        if (cell[Layers.ProgressGauge] is not AeLayerGauge gauge)
            cell[Layers.ProgressGauge] = gauge = new(cell[Layers.ProgressGauge]);
        gauge.Rate = shown / (float)row.MD.goal;

        var timed = MasterData.EventSchedule.ContainsKey(row.MD.event_id)
            && MasterData.EventSchedule[row.MD.event_id].IsActive;
        cell[Layers.TimePlate].Visible = cell[Layers.TimeText].Visible = timed;
        if (timed)
            cell[Layers.TimeText].String = GameUtil.GetRemainTime(MasterData.EventSchedule[row.MD.event_id].RestTime);

        var look = looks_[row.Status];
        cell[Layers.ChallengeButton].Visible = look.Button != null;
        // Red is kept for what pays, so that it stands out among the rows that only lead somewhere.
        var button = (Qv.AeLayerButton)cell[Layers.ChallengeButton];
        button.Tex = atlas[look.Stamped ? Sprites.ButtonShu : Sprites.ButtonAi];
        button.TexTap = atlas[look.Stamped ? Sprites.ButtonShuOn : Sprites.ButtonAiOn];
        cell[Layers.ChallengeButtonText].String = look.Button is { } caption ? texts[caption] : "";
        cell[Layers.CompIcon].Visible = look.Stamped;
        cell[Layers.FrameBlack].Visible = look.Dark;
    }
}
