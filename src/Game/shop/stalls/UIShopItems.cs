using QvUtil;
using Layers = AeId.ItemShop;

/// <summary>The item shop: a tab for each line-up, its products, and what the player has to pay with.</summary>
public sealed partial class UIShopItems : UIBaseHome
{
    public enum eStep
    {
        None,
        Start,
        Main,
    }

    const int TabRows = 6;
    const float SlideTime = .25f, SlideDistance = 2000;

    static readonly int[] DailyLayers =
        [Layers.UpdateButton, Layers.UpdateButtonText, Layers.TimePlate, Layers.TimeCaption, Layers.TimeText];

    eStep step_;
    ScrollShopList shop_list_;
    AeScrollViewSelect banner_list_;

    /// <summary>The line-up to show at the next entry; one that is not held means the first.</summary>
    public static int JumpShopId { get; set; }

    /// <summary>The line-up that shows; -1 when there is none.</summary>
    public int DispShopID { get; private set; } = -1;

    public override bool Ready => base.Ready && shop_list_ is { Ready: true } && banner_list_ is { Ready: true };

    ShopData? LineUp => UserData.Shop.ContainsKey(DispShopID) ? UserData.Shop[DispShopID] : null;

    /// <summary>The player holds the price of the product.</summary>
    public static bool CheckExchange(MasterShop.Items item) => ShopCurrency.Of(item)?.Held >= item.price;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.ItemShop, Id.Atlas.ItemShop);
        shop_list_ = ScrollShopList.Load(nameof(ScrollShopList), atlas_);
        banner_list_ = SceneLists.View<AeScrollViewSelect>("BannerList");
    }

    public override void Init()
    {
        ae_.UpdatePos();
        shop_list_.SetArea(ae_[Layers.ShopItemListPos]);
        banner_list_.Init(ae_, Layers.BannerListPos, Id.Ae.ItemShopBanner, atlas_,
            BannerElement.WIDTH, BannerElement.HEIGHT, TabRows, col: 1);
        banner_list_.SelectMode = AeScrollViewSelect.Mode.Toggle;
        Label(Layers.UpdateButtonText, Id.SYSTEM_TEXT.SHOP_UPDATE_BTN);
    }

    public override void DispIn()
    {
        base.DispIn();
        // The line-up of packs has no row in the table, and no tab.
        var tabs = UserData.Shop.Values
            .Where(lineUp => MasterData.ShopList.ContainsKey(lineUp.Id))
            .Select(lineUp => new BannerElement(lineUp.Id))
            .ToList();
        var first = tabs.Find(tab => tab.MasterId == JumpShopId) ?? tabs.FirstOrDefault();
        banner_list_.SelectReset();
        if (first != null) banner_list_.SelectList.Add(first);
        banner_list_.SetData(tabs);
        banner_list_.Hide();
        ShowLineUp(first?.MasterId ?? -1);
        step_ = eStep.Start;
    }

    public override void UpdateUI()
    {
        if (!Ready) return;
        ShowCountdown();
        if (step_ == eStep.Start) ShowProducts();
        else if (step_ == eStep.Main) ReadTaps();
    }

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        ae_.Disp();
        shop_list_.Disp();
    }

    public override void DispOut()
    {
        base.DispOut();
        JumpShopId = -1;
        step_ = eStep.None;
        shop_list_.Hide();
        banner_list_.Hide();
    }

    public override void Delete()
    {
        // A screen that was never opened must not take the jump away from the next scene's.
        if (load_check_) JumpShopId = -1;
        base.Delete();
        shop_list_?.Delete();
        banner_list_ = null!;
    }

    /// <summary>
    /// Slides the products out and shows another line-up, or with <paramref name="force"/> the same anew.
    /// </summary>
    public void ToggleChange(int id, bool force)
    {
        if (id == DispShopID && !force) return;
        step_ = eStep.None;
        shop_list_.MoveCompleted = () => step_ = eStep.Start;
        shop_list_.MoveOut(SlideTime, ScrollViewVerticalListBase.eMoveState.ALL);
        ShowLineUp(id);
    }

    /// <summary>Redraws the amounts held. An item that the line-up is paid in has a plate of its own.</summary>
    public void ReloadCurrency()
    {
        ae_[Layers.CurrencyText].String = UserData.Player.DispCurrency.ToString();
        ae_[Layers.CreditText].String = UserData.Player.DispCredit.ToString();
        var paidIn = LineUp == null ? null : ShopCurrency.Of(MasterData.ShopList[DispShopID].currency_type);
        var item = paidIn is { ItemId: > 0 } ? paidIn : null;
        ShopCurrency.ShowIcon(item, ae_[Layers.EventItemIcon], atlas_);
        ae_[Layers.EventItemPlate].Visible = item != null;
        ae_[Layers.EventItemText].String = item?.Held.ToString() ?? "";
    }

    void ShowLineUp(int id)
    {
        DispShopID = id;
        ae_.SetVisible(DailyLayers, LineUp is { Daily: true });
        ae_[Layers.Cat].Visible = LineUp is not { Daily: true };
        ShowCountdown();
        ReloadCurrency();
    }

    /// <summary>The line-up is not fetched again when the day changes: the server keeps selling what shows.</summary>
    void ShowCountdown() =>
        ae_[Layers.TimeText].Write(GameUtil.GetTimeText_HHmmss(GameUtil.DateUpdateTime - GameUtil.NowTime));

    void ShowProducts()
    {
        banner_list_.Visible = true;
        banner_list_.ApplyData();
        shop_list_.SlideIn(ScrollShopList.Rows(DispShopID), SlideDistance);
        step_ = eStep.Main;
    }

    void ReadTaps()
    {
        banner_list_.UpdateMain();
        if (banner_list_.Push)
        {
            if (banner_list_.Select is { } tab) ToggleChange(tab.MasterId, false);
        }
        else if (ae_[Layers.ShopItemListPos].Push)
        {
            shop_list_.MainUpdate();
            if (shop_list_.SelectRecode is { } row) Confirm(row);
        }
        else if (Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
        else if (Tapped(Layers.PlusButton)) DialogCurrencyShop.StaticOpen(Refresh);
        else if (Tapped(Layers.UpdateButton)) AskToRedraw();
    }

    void AskToRedraw()
    {
        if (LineUp!.Cost == ShopData.NoOtherGoods)
        {
            PopupWrapper.OkWindow(MasterData.TextSystem[Id.SYSTEM_TEXT.SHOP_RANDOM_UPDATE_NONE], Refresh);
            return;
        }
        if (UserData.Player.Currency < LineUp.Cost)
        {
            CurrencyShortage.Ask(Refresh);
            return;
        }
        var question = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SHOP_RANDOM_UPDATE_CONFIRM, LineUp.Cost);
        PopupWrapper.YesNoWindow(question, on_no: Refresh, on_yes: Redraw);
    }

    void Redraw()
    {
        var request = new Network.ApiShopReload(DispShopID);
        WebUtility.Connect(request, _ =>
        {
            UserData.Shop.SetData(request.Result.shop_list);
            UserData.Player.SetCurrency(request.Result.currency);
            if (IsMain) ToggleChange(DispShopID, true);
        });
    }

    void Confirm(ScrollShopList.RecodeData row)
    {
        DialogShopConfirm.OpenConfirm(row.Product.ShopId, () =>
        {
            if (DialogShopConfirm.Instance.IsCancel) Refresh();
            else if (row.Product.CurrencyEnough) Buy(row.Product);
            else TellShortage(ShopCurrency.Of(row.ShopMD!));
        });
    }

    void TellShortage(ShopCurrency? currency)
    {
        var lack = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SHOP_CREDIT_ENOUGH, currency?.Name ?? "");
        if (currency is { IsPremium: true }) CurrencyShortage.Ask(Refresh);
        else PopupWrapper.OkWindow(lack, Refresh);
    }

    void Buy(ShopItem product)
    {
        var request = new Network.ApiBuyItem(product.ShopId, 1);
        WebUtility.Connect(request, _ =>
        {
            if (request.Result.receive is not { } goods)
            {
                PopupWrapper.OkWindow(MasterData.TextSystem[Id.SYSTEM_TEXT.CURRENCY_SHOP_TIME_OVER_CONFIRM], Refresh);
                return;
            }
            Sound.Se.Play(Id.PkgSe.SE010_sys_shop_buy);
            product.AddBuyCount();
            GameUtil.AddItemData(goods);
            GameUtil.AddItemData(request.Result.reduce);
            DialogReward.Open(goods, Refresh);
        });
    }

    /// <summary>Whatever was open may have changed amounts and counts.</summary>
    void Refresh()
    {
        ReloadCurrency();
        shop_list_.ApplyData();
    }
}
