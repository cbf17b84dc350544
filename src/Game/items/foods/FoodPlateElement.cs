/*
 * Looks its dish up by UID at each access, so name, level and icon follow the current holdings.
 */
using QvUtil;

/// <summary>The plate of a held dish, with its level.</summary>
public class FoodPlateElement : FoodPlate
{
    public FoodPlateElement(long uid) => UID = uid;

    public FoodData Food => UserData.Foods[UID];

    public override MasterFoods.Items Mst => Food.Mst;

    protected override string Line => MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_LV] + Food.Lv;

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        // The cell layout is shared with recipe plates, which dim what cannot be cooked; held
        // dishes are never dimmed.
        Ae[AeId.CookingListCell.Dim].Visible = false;
    }

    protected override void ShowIcon(Qv.AePlayer icon, Qv.Atlas atlas) =>
        IconUtil.SetFoodsIcon(icon, atlas, UID, IconParam);
}
