using QvUtil;
using Layers = AeId.MaterialIconSmallName192;

/// <summary>
/// A held dish as an icon with its name: the entry of the grid in which dishes are chosen for a fusion or a sale.
/// </summary>
public sealed class FoodElement : IElementBase
{
    public const float ELEMENT_WIDTH = 192;
    public const float ELEMENT_HEIGHT = 240;

    const int Rows = 5;
    const int Columns = 8;
    const int Rim = 14;

    public FoodElement(long uid) => UID = uid;

    /// <summary>The scene's one grid of dishes. Each of its users sets it up when it opens.</summary>
    public static AeScrollViewSelect Grid => SceneLists.View<AeScrollViewSelect>("FoodListSelect");

    public FoodData Food => UserData.Foods[UID];

    public override int ItemType => (int)Id.ITEM_TYPES.FOOD;

    public override bool Edge => Ready && Ae[Layers.Plate].Edge;

    public override bool Tap => Ready && Ae[Layers.Plate].Tap;

    public override bool LongTap => Ready && Ae[Layers.Plate].LongTap;

    public override bool Select
    {
        get => base.Select;
        set
        {
            base.Select = value;
            ShowMarks();
        }
    }

    public override bool Disable
    {
        get => base.Disable;
        set
        {
            base.Disable = value;
            ShowMarks();
        }
    }

    /// <summary>A dish that nobody wears and that is no favourite can be given away.</summary>
    public static bool IsSpare(FoodData food) => !food.IsEquip && !food.Favorite;

    /// <summary>Puts the grid, empty and hidden, into a layer of its host. Its cells start loading.</summary>
    public static void SetUpGrid(Qv.AePlayer host, int area, AeScrollViewSelect.Mode mode)
    {
        var grid = Grid;
        var icons = Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon);
        grid.Init(host, area, Id.Ae.MaterialIconSmallName192, icons, ELEMENT_WIDTH, ELEMENT_HEIGHT, Rows, Columns);
        grid.PaddingTop = Rim;
        grid.SelectMode = mode;
        grid.SelectMax = FeedKind.Most;
        grid.SelectReset();
        grid.Hide();
    }

    /// <summary>Fills the grid: the chosen dishes first, in their order, then the others that are offered.</summary>
    public static void FillGrid(SortUtil.SortData sort, IEnumerable<long> chosen, Func<FoodData, bool> offered)
    {
        var first = chosen.ToList();
        var others = SortUtil.FoodSort(sort).Where(offered).Select(static food => food.UID);
        var param = SortUtil.GetIconParam(sort.SortType);
        Grid.SetData(
            first.Union(others).Select(uid => new FoodElement(uid) { Alert = true, IconParam = param }), first);
    }

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        IconUtil.SetFoodsIcon(Ae, Atlas, UID, IconParam, Alert);
        ShowMarks();
    }

    void ShowMarks()
    {
        if (!Ready) return;
        IconUtil.ShowChosen(Ae, Select);
        Ae[Layers.Unselectable].Visible = Disable;
    }
}
