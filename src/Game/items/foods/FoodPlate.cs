using QvUtil;
using Layers = AeId.CookingListCell;

/// <summary>
/// A dish on a wooden menu plate: icon, name, a line below it and its tags. The entry of all lists of plates.
/// </summary>
public abstract class FoodPlate() : MarkedElement(Layers.CookListButton, Layers.SelectFrame)
{
    public const float ELEMENT_WIDTH = 848;
    public const float ELEMENT_HEIGHT = 175;

    const int Rows = 6;
    const int Rim = 10;

    static readonly int[] TAG_NAME = [Layers.TagName01, Layers.TagName02, Layers.TagName03, Layers.TagName04];
    static readonly int[] TAG_PLATE = [Layers.TagPlate01, Layers.TagPlate02, Layers.TagPlate03, Layers.TagPlate04];

    public abstract MasterFoods.Items Mst { get; }

    public override int ItemType => (int)Id.ITEM_TYPES.FOOD;

    /// <summary>What stands below the name.</summary>
    protected abstract string Line { get; }

    /// <summary>
    /// The scene's list of plates with this name, set up in a layer of its host. Its cells start loading.
    /// </summary>
    public static AeScrollViewSelect MakeList(string name, Qv.AePlayer host, int area)
    {
        var list = SceneLists.View<AeScrollViewSelect>(name);
        var plates = Loader.Atlas.LoadAsync(Id.Atlas.CookingIcon);
        var icons = Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon);
        list.Init(host, area, Id.Ae.CookingListCell, plates, ELEMENT_WIDTH, ELEMENT_HEIGHT, Rows, 1,
            [Id.Ae.MaterialIconSmall160], [icons]);
        list.PaddingTop = Rim;
        list.SelectMode = AeScrollViewSelect.Mode.Simple;
        list.Hide();
        return list;
    }

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        var icon = cell.ChildAe![0];
        ShowIcon(icon, cell.ChildAtlas![0]);
        if (!icon.Active) icon.Play();
        Ae[Layers.CookingIcon160].AePlayer = icon;
        Ae[Layers.CookingName].String = Mst.name;
        Ae[Layers.CookingLvNum].String = Line;
        Ae[Layers.SelectFrame].Visible = Select;
        for (var i = 0; i < TAG_NAME.Length; i++)
        {
            var tagged = MasterData.SakeTags.ContainsKey(Mst.Tag(i));
            Ae[TAG_NAME[i]].Visible = Ae[TAG_PLATE[i]].Visible = tagged;
            if (tagged) Ae[TAG_NAME[i]].String = MasterData.SakeTags[Mst.Tag(i)].name;
        }
    }

    protected abstract void ShowIcon(Qv.AePlayer icon, Qv.Atlas atlas);
}
