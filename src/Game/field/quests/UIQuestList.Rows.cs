using QvUtil;
using Layers = AeId.Field;
using QuestState = Network.ApiGetOpenedQuest.QuestState;

// What the list shows in each mode.
public sealed partial class UIQuestList
{
    /// <summary>The header of the region in <see cref="RegionId"/>, and the layer that carries it.</summary>
    Qv.AePlayer Header => IsEvent ? event_region_ae_ : region_ae_;

    Qv.AeLayer HeaderPlace => ae_[IsEvent ? Layers.EventTopPos : Layers.RegionPos];

    static RegionElement ElementOf(MasterRegion.Items region) =>
        region.category == Id.REGION_CATEGORY.EVENT ? new EventRegionElement(region) : new RegionElement(region);

    void ListSetup()
    {
        EndSlide();
        CloseEventPage();
        foreach (var list in Lists) list.GiveWay();
        if (Mode == ListMode.Quest) SetupQuests();
        else SetupRegions();
        HostTabs();
    }

    void SetupRegions()
    {
        tab_category_.Show((int)category_, static _ => true);
        var regions = MasterData.Region.Values
            .Where(row => row.field == FieldId && row.category == category_ && UserData.Quest.GetRegionEnable(row.id))
            .OrderByDescending(row => row.sort_id);
        Fill(category_ == Id.REGION_CATEGORY.EVENT ? event_scroll_ : region_scroll_, regions.Select(ElementOf));
    }

    void SetupQuests()
    {
        var progress = UserData.Quest;
        // The remembered difficulty stays, for regions that have it.
        var shown = progress.CheckEnableRegion(RegionId, (int)dif_type_)
            ? (int)dif_type_
            : progress.GetEnableDifficulty(RegionId);
        tab_difficult_.Show(shown, difficulty => progress.CheckEnableRegion(RegionId, difficulty));
        var quests = MasterData.Quest.Values
            .Where(row =>
                row.place == RegionId
                    && (int)row.difficulty_type == shown
                    && progress.GetQuestState(row.id) != QuestState.DISABLED)
            .OrderByDescending(row => row.sort_id);
        Fill(quest_scroll_, quests.Select(row => new QuestElement(row)));
        SetRegionInfo();
        if (!IsEvent) return;
        event_page_.Open(MasterData.EventTop.GetEventByRegionId(RegionId)!);
        FieldMap.MapBtnVisible = false;
    }

    void SetRegionInfo() => ElementOf(MasterData.Region[RegionId]).Fill(Header, header: true);

    void Fill(AeScrollView list, IEnumerable<IElementBase> rows)
    {
        current_ = list;
        list.Clear();
        foreach (var row in rows) list.Add(row);
        ae_[Layers.NoListText].Visible = list.ElmList.Count == 0;
    }

    void BeginTaps()
    {
        story_due_ = Mode == ListMode.Quest;
        state_ = Mode == ListMode.Quest ? State.Quest : State.Region;
    }

    void CloseEventPage()
    {
        event_page_.Close();
        FieldMap.MapBtnVisible = true;
    }
}
