using Engine;
using Network;
using static LocalPushManager;

/// <summary>The brewery. It keeps the notices of finished brewing in step with the works.</summary>
public sealed class BuildingDataList()
    : HoldDataList<BuildingData, Api.CommonBuildingResultData>(
        static record => record.uid, static record => new(record))
{
    /// <summary>The tags that at least two materials or active cards of each building share.</summary>
    public void SetData(ApiBuildingComboList.ComboResultData[]? records)
    {
        foreach (var record in records ?? []) Held(record.building_uid)?.SetCombo(record.combo);
    }

    /// <summary>New times of some works; all others stay.</summary>
    public void SetOperation(Api.CommonWorkingBuildingResultData[]? records)
    {
        if (records == null) return;
        foreach (var record in records) Held(record.buid)?.SetOperation(record);
        SetLocalPush();
    }

    public void SetOperation(Api.CommonWorkingBuildingResultData record) => SetOperation([record]);

    public BuildingData? GetByNo(int no) => First(no, static (building, number) => building.No == number);

    /// <summary>Something can be received.</summary>
    public bool CheckComplete() => Any(static building => building.GetCompleteNum() > 0);

    /// <summary>
    /// One notice for each building that still brews, at its last batch; the last of them says that all is done.
    /// </summary>
    public void SetLocalPush()
    {
        CancelSake();
        var brewing = Values.Where(building => building.IsOperation && !building.IsComplete)
            .OrderBy(building => building.FinishAt)
            .ToArray();
        for (var i = 0; i < brewing.Length; i++)
        {
            var last = i == brewing.Length - 1;
            var text = last ? Id.SYSTEM_TEXT.PUSH_MSG_SAKE_BREWING_ALL : Id.SYSTEM_TEXT.PUSH_MSG_SAKE_BREWING;
            Send(brewing[i].Name, MasterData.TextSystem[text], PushTime.SecondsUntil(brewing[i].FinishAt),
                last ? LocalPush.SakeAll : KindOf(brewing[i].No));
        }
    }

    static LocalPush KindOf(int no) =>
        no switch { 1 => LocalPush.Sake2, 2 => LocalPush.Sake3, 3 => LocalPush.Sake4, _ => LocalPush.Sake1 };

    /// <summary>A building that isn't held must not cost the others their news.</summary>
    BuildingData? Held(long uid)
    {
        if (!ContainsKey(uid)) Log.Error($"the server names building {uid}, which isn't held");
        return GetAllowNull(uid);
    }

    protected override void Applied() => SetLocalPush();
}
