using Network;
using QvUtil;
using Layers = AeId.CookingRelease;

/// <summary>Selling: up to ten of the dishes that nobody wears and that are no favourites.</summary>
public sealed class UIFoodsSell : UIFoodsBase
{
    AeScrollViewSelect scroll_;
    KitchenTabs tabs_;
    PickerFrame frame_;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.CookingRelease, Id.Atlas.CookingScene);
    }

    public override void Init()
    {
        Label(Layers.HintText, Id.SYSTEM_TEXT.FOOD_MENU_SELL_MSG);
        scroll_ = FoodElement.Grid;
        tabs_ = new(this, atlas_, Home.SubScene.FoodsSell);
        frame_ = new(ae_, atlas_, scroll_, Id.SYSTEM_TEXT.FOOD_MENU_NO_LIST, counter: "CharacterCount");
        frame_.CountChanged = InfoWindowUpdate;
    }

    public override void DispIn()
    {
        base.DispIn();
        FoodElement.SetUpGrid(ae_, Layers.IconList, AeScrollViewSelect.Mode.Multi);
        frame_.Begin(SortUtil.eList.FoodSell, 0, sort =>
            FoodElement.FillGrid(sort, scroll_.SelectUids, FoodElement.IsSpare));
        frame_.Fill();
    }

    public override void DispOut()
    {
        base.DispOut();
        scroll_?.SelectReset();
        scroll_?.Hide();
    }

    protected override void AnswerTouches()
    {
        if (!scroll_.SlideIn()) return;
        scroll_.UpdateMain();
        if (tabs_.Update()) return;
        if (Cancelled(ReturnButton.Tap)) LeaveFor(Home.SubScene.FoodsList);
        else if (frame_.Update() == PickerFrame.Button.Decide) Ask();
    }

    protected override void InfoWindowUpdate()
    {
        Home.ChangeSubSceneConfirmation = scroll_.SelectCount > 0;
        ae_[Layers.CreditNum].String = UserData.Player.DispCredit.ToString();
    }

    void Ask()
    {
        var question = DialogFoodSellConfirm.Instance;
        question.SelectUIDs = [.. scroll_.SelectUids];
        DialogFoodSellConfirm.StaticOpen(() =>
        {
            if (question.Accepted) Sell([.. scroll_.SelectUids]);
        });
    }

    void Sell(long[] uids)
    {
        var request = new ApiFoodSell(uids);
        WebUtility.Connect(request, _ =>
        {
            foreach (var uid in uids) UserData.Foods.Remove(uid);
            GameUtil.AddItemData(request.Result.receive);
            Sound.Se.Play(Id.PkgSe.SE012_sys_sell);
            scroll_.SelectReset();
            frame_.Refill();
        });
    }
}
