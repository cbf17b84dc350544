using QvUtil;
using Layers = AeId.Warehouse;
using Text = Id.SYSTEM_TEXT;

/// <summary>
/// The warehouse: materials, sake and items on shelves, each under a tab with an order of its own. It changes nothing.
/// </summary>
public sealed class UIWareHouse : UIBaseHome
{
    sealed record Tab(
        int Button, int Label, Text Caption, Text Empty, SortUtil.eList SortList, Id.ITEM_TYPES Type,
        Func<SortUtil.SortData, IEnumerable<StackData>> Stacks);

    const int Rows = 5;
    const int Columns = 7;

    static readonly Tab[] tabs_ =
    [
        new(Layers.TabButtonL, Layers.TabLeftText, Text.WAREHOUSE_MATERIAL_LABEL, Text.WAREHOUSE_MATERIAL_NONE,
            SortUtil.eList.MaterialWarehouse, Id.ITEM_TYPES.MATERIAL, SortUtil.MaterialSort),
        new(Layers.TabButtonC, Layers.TabCenterText, Text.WAREHOUSE_SAKE_LABEL, Text.WAREHOUSE_SAKE_NONE,
            SortUtil.eList.SakeWarehouse, Id.ITEM_TYPES.SAKE, SortUtil.SakeSort),
        new(Layers.TabButtonR, Layers.TabRightText, Text.WAREHOUSE_ITEM_LABEL, Text.WAREHOUSE_ITEM_NONE,
            SortUtil.eList.ItemWarehouse, Id.ITEM_TYPES.ITEM,
            static sort => SortUtil.ItemSort(sort).Where(static item => item.Mst.visible_flag == 1)),
    ];

    AeScrollView scroll_;
    Qv.Atlas icons_;
    Tab tab_ = tabs_[0];

    /// <summary>Whose sort settings order the open tab.</summary>
    public SortUtil.eList ListType => tab_.SortList;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.Warehouse, Id.Atlas.Warehouse);
        icons_ = Own(Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
    }

    public override void Init()
    {
        foreach (var tab in tabs_) Label(tab.Label, tab.Caption);
        scroll_ = SceneLists.View<AeScrollView>("WareHouseList");
        scroll_.Init(
            ae_,
            Layers.IconList,
            Id.Ae.MaterialIconSmallName192,
            icons_,
            WareHouseElement.WIDTH,
            WareHouseElement.HEIGHT,
            Rows,
            Columns);
        scroll_.BehindLine = DispShelf;
        scroll_.Hide();
    }

    public override void DispIn()
    {
        base.DispIn();
        Show(tabs_[0]);
        // So that the other tabs don't open with empty frames.
        foreach (var sake in UserData.Sake.Values) Loader.Atlas.LoadAsync(ResourcePath.SakeTexPath(sake.SakeId));
        foreach (var item in UserData.Item.Values) Loader.Atlas.LoadAsync(ResourcePath.ItemTexPath(item.ItemId));
    }

    public override void UpdateUI()
    {
        if (!scroll_.SlideIn()) return;
        scroll_.UpdateMain();
        if (Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
        else if (Tapped(Layers.SortButton)) SortUtil.Ask(ListType, ListSetup);
        else if (scroll_.Push) OpenDetail();
        else
            foreach (var tab in tabs_)
                if (tab != tab_ && Tapped(tab.Button)) Show(tab);
    }

    public override void DispOut()
    {
        base.DispOut();
        scroll_?.Hide();
        if (Ready) CheckFunc = () => !Network.System.Active && ae_.EndFrame;
    }

    void Show(Tab tab)
    {
        tab_ = tab;
        foreach (var other in tabs_) ae_[other.Button].Texture = atlas_.Switch("TabButton", other == tab);
        ListSetup();
    }

    void ListSetup()
    {
        var sort = SortUtil.GetData(ListType);
        scroll_.Clear();
        foreach (var stack in tab_.Stacks(sort)) scroll_.Add(new WareHouseElement(stack.UID, tab_.Type));
        scroll_.ResetScrollPosition();
        ae_[Layers.SortButtonText].String = SortUtil.GetSortText(sort.SortType);
        ae_[Layers.NoItemText].String = scroll_.ElmList.Count == 0 ? MasterData.TextSystem[tab_.Empty] : "";
    }

    void OpenDetail()
    {
        if (scroll_.ElmList.Find(static element => element.Tap || element.LongTap) is { } touched)
            DialogDetail.OpenUID(tab_.Type, touched.UID, null);
    }

    /// <summary>The board under a line of icons, whose name plates hang on its edge.</summary>
    void DispShelf(float y)
    {
        var area = ae_[Layers.IconList];
        var board = atlas_[AtlasId.Warehouse.Shelf];
        Qv.Sprite.Disp(
            board, new Qv.Rect(area.X, y - WareHouseElement.HEIGHT / 2, area.W, board.H), Qv.Attribute.NORMAL);
    }
}
