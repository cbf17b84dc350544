using QvUtil;

/// <summary>The plate of a recipe, which tells whether it can be cooked now.</summary>
public sealed class FoodRecipeElement : FoodPlate
{
    public FoodRecipeElement(int food_id) => MasterId = food_id;

    public override MasterFoods.Items Mst => MasterData.Foods[MasterId];

    /// <summary>A lack of credit is named before a lack of materials.</summary>
    public string CreateStateText
    {
        get
        {
            var texts = MasterData.TextSystem;
            if (UserData.Player.Credit < Mst.make_credit)
                return texts[Id.SYSTEM_TEXT.FOOD_MENU_CREATE_CREDIT_NOT_ENOUGH];
            return texts[Mst.CanCreate
                ? Id.SYSTEM_TEXT.FOOD_MENU_CREATE_ENABLE
                : Id.SYSTEM_TEXT.FOOD_MENU_CREATE_MATERIAL_NOT_ENOUGH];
        }
    }

    protected override string Line => CreateStateText;

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        Ae[AeId.CookingListCell.Dim].Visible = !Mst.CanCreate;
        // Once it is chosen, its ingredients show at once.
        foreach (var (material, _) in Mst.Ingredients()) Loader.Atlas.LoadAsync(ResourcePath.MaterialTexPath(material));
    }

    protected override void ShowIcon(Qv.AePlayer icon, Qv.Atlas atlas) =>
        IconUtil.SetFoodsIcon(icon, atlas, fid: MasterId);
}
