using Layers = AeId.FieldEventTop;

/// <summary>An event in the list: its banner, with the plays left and its period where it has them.</summary>
public sealed class EventRegionElement(MasterRegion.Items region) : RegionElement(region)
{
    const string DateFormat = "yyyy/MM/dd";

    public override void Fill(Qv.AePlayer ae, bool header)
    {
        var top = MasterData.EventTop.GetEventByRegionId(RegionId)!;
        IconUtil.IconTaskSet(ae[Layers.EventBannerPos], MasterData.Banner[top.banner_id].image_path);

        var limit = MasterData.QuestLimit.Find(top.quest_limit);
        PlayCount.Show(ae, limit, recovers: header);
        ae[Layers.CountRecoveryText].String = limit == null ? "" : PlayCount.RecoveryText;

        var scheduled = MasterData.EventSchedule.ContainsKey(Region.event_id);
        ae[Layers.EventDaysPlate].Visible = ae[Layers.EventDaysText].Visible = scheduled;
        ae[Layers.PeriodPlate].Visible = ae[Layers.PeriodText].Visible = scheduled;
        if (!scheduled) return;
        var schedule = MasterData.EventSchedule[Region.event_id];
        ae[Layers.EventDaysText].String = GameUtil.GetRemainTime(schedule.RestTime);
        var first = schedule.Start.ToString(DateFormat);
        var last = schedule.Finish.ToString(DateFormat);
        ae[Layers.PeriodText].String =
            MasterData.TextSystem.Format(Id.SYSTEM_TEXT.FIELD_EVENT_BANNER_PERIOD, first, last);
    }
}
