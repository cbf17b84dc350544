using Network;
using QvUtil;

/// <summary>A building at work: the list of its batches, which the player receives or finishes early.</summary>
public sealed class WorkingFace : BuildingFace
{
    const int Rows = 5, Columns = 2;

    readonly AeScrollView scroll_ = SceneLists.View<AeScrollView>("SakeBrewList");

    /// <summary>How many batches were finished when the list was filled.</summary>
    int last_comp_cnt_;

    public WorkingFace(UIBrewingBuilding screen, Qv.Atlas atlas) : base(screen)
    {
        scroll_.Init(Ae, AeId.SakeBreweryDeck.ListArea, Id.Ae.SakeBreweryDeck2, atlas,
            SakeBrewElement.WIDTH, SakeBrewElement.HEIGHT, Rows, Columns);
        HideList();
    }

    public static int TimeSavingItem => MasterData.Constants[Id.CONSTANTS.TIME_SAVING_ITEM_ID];

    BuildingData Build => Screen.Build!;

    /// <summary>Lists the batches in their order. Those behind the running one are queued.</summary>
    public void Fill(BuildingData building)
    {
        scroll_.Clear();
        last_comp_cnt_ = 0;
        var queued = false;
        foreach (var (num, finish) in building.Work.OrderBy(work => work.Key))
        {
            var begin = building.Work.GetValueOrDefault(num - 1, GameUtil.NowTime);
            var row = new SakeBrewElement(building, num, finish - begin) { Disable = queued };
            if (row.IsComplete) last_comp_cnt_++;
            else queued = true;
            scroll_.Add(row);
        }
        ShowList();
    }

    /// <summary>Lets the list run; false while its cells still load.</summary>
    public bool ShowList()
    {
        if (!scroll_.Ready) return false;
        scroll_.ResetScrollPosition();
        scroll_.Visible = true;
        foreach (var cell in scroll_.AeElmList) cell.FastIn();
        return true;
    }

    public void HideList() => scroll_.Hide();

    public void UpdateList()
    {
        if (scroll_.Object.Active) scroll_.UpdateMain();
    }

    public override void Update()
    {
        // A cell reaches beyond the list's edge, where it is not seen and must not be hit.
        var tapped = scroll_.Tap ? scroll_.ElmList.Find(static row => row.Tap) as SakeBrewElement : null;
        if (tapped is { IsComplete: true }) GetSake(tapped.Num);
        else if (UIBase.Tapped(tapped != null)) AskTimeShort(tapped!);
        else if (Build.GetCompleteNum() != last_comp_cnt_) Screen.Resume();
    }

    void GetSake(int num)
    {
        Sound.Se.Play(Id.PkgSe.SE022_sys_build_finish);
        var request = new ApiBuildingWorkReceive(Build.UID, num);
        WebUtility.Connect(request, _ =>
        {
            Build.OperationClear(num);
            Receive(request.Result.rewards);
        });
    }

    void AskTimeShort(SakeBrewElement batch)
    {
        var price = GameCalc.CalcTimeShortCurrency((float)(batch.Finish - GameUtil.NowTime).TotalSeconds);
        var question = MasterData.TextSystem[Id.SYSTEM_TEXT.SAKE_BREWING_TIMESHORT_CONFIRM];
        DialogUseItem.OpenDialog(question, TimeSavingItem, price, () =>
        {
            // A batch that has ended under the dialog is not paid for: the list offers it for free.
            var dialog = DialogUseItem.Instance;
            if (dialog.IsCancel || batch.IsComplete) Screen.Reload();
            else if (dialog.UseItem) TimeShortExec(batch.Num, UserData.Item.GetByMasterId(TimeSavingItem)!.UID);
            else if (UserData.Player.Currency < price) CurrencyShortage.Ask(Screen.Reload);
            else TimeShortExec(batch.Num, 0);
        });
    }

    /// <summary>Pays with that item stack, or with currency for 0.</summary>
    void TimeShortExec(int num, long item_uid)
    {
        Screen.PlayLoopSound(false);
        var request = new ApiBuildingTimeSaving(Build.UID, item_uid, num);
        WebUtility.Connect(request, _ =>
        {
            var result = request.Result;
            UserData.Player.SetCurrency(result.currency);
            UserData.Item.SetData(result.item);
            Build.SetOperation(result.workings);
            Sound.Se.Play(Id.PkgSe.SE022_sys_build_finish);
            Receive(result.rewards);
        });
    }

    void Receive(Api.CommonReceiveResultData? rewards)
    {
        // The tutorial's batch may also have finished by itself.
        if (!UserData.Tutorial.FirstEnd) UserData.Tutorial.Complete((int)Id.TUTORIAL_FLAGS.SAKE_BREWING_02);
        GameUtil.AddItemData(rewards);
        Screen.Resume();
        DialogReward.Open(rewards, null);
    }
}
