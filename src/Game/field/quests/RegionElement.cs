using QvUtil;
using Layers = AeId.FieldRegionCell;

/// <summary>A region in the list, with a stamp for each difficulty that is cleared.</summary>
public class RegionElement(MasterRegion.Items region) : IElementBase
{
    public int RegionId => region.id;

    /// <summary>Layer 0 is the whole row, also in an event's cell.</summary>
    public override bool Tap => Ready && Ae[Layers.FrameBase].Tap;

    protected MasterRegion.Items Region => region;

    /// <summary>Quests that are still closed count too.</summary>
    public static RegionClearState ClearState(int region_id, Id.DIFFICULTY_TYPE difficulty)
    {
        var quests = Array.FindAll(MasterData.Quest.Values, quest =>
            quest.place == region_id && quest.difficulty_type == difficulty);
        if (quests.Length == 0) return RegionClearState.None;
        return Array.TrueForAll(quests, QuestElement.IsCleared) ? RegionClearState.Clear : RegionClearState.NotClear;
    }

    public sealed override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        Fill(cell.Ae, header: false);
    }

    /// <summary>Fills a row, or the header above the region's quests.</summary>
    public virtual void Fill(Qv.AePlayer ae, bool header)
    {
        // Only quests and events count plays.
        PlayCount.Show(ae, limit: null, recovers: false);
        ae[Layers.RegionBlack].Visible = false;
        ae[Layers.RegionPlateArrow].Visible = !header;
        ae[Layers.RegionNameText].String = region.name;
        IconUtil.IconTaskSet(ae[Layers.RegionIcon], ResourcePath.FieldAreaIcon(region.id));
        foreach (var difficulty in Difficulty.All)
        {
            var state = ClearState(region.id, difficulty.Type);
            ae[difficulty.Seal].Visible = state != RegionClearState.None;
            ae[difficulty.Stamp].Visible = state == RegionClearState.Clear;
        }
    }
}
