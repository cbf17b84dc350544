/// <summary>Quality and price of one batch, with the materials chosen and the cards placed in a building.</summary>
public readonly struct BrewPlan(BuildingData building)
{
    /// <summary>The item of which every batch takes one.</summary>
    public static int TavtamaId => MasterData.Constants[Id.CONSTANTS.SAKE_SOUL_ITEM_ID];

    /// <summary>The chosen materials count whether or not they are held.</summary>
    public IEnumerable<MasterMaterial.Items> Materials =>
        building.Mat.Where(id => id > 0).Select(id => MasterData.Material[id]);

    public IEnumerable<MasterBuildingParts.Items> Cards =>
        building.SakeCards.Where(card => card.pid > 0).Select(card => MasterData.BuildingParts[card.pid]);

    /// <summary>The quality.</summary>
    public int TotalRarity => Materials.Sum(material => (int)material.rarity) + building.TotalQuality;

    /// <summary>Credit for one batch.</summary>
    public int Price => GameCalc.CalcBrewPrice(TotalRarity, building.PriceMag);

    /// <summary>How long one batch takes. Batches are brewed one after another.</summary>
    public TimeSpan Time => GameCalc.CalcBrewTime(TotalRarity, Cards.Where(IsActive));

    /// <summary>The tags that the materials and the active cards share: the server draws the sake by them.</summary>
    public ICollection<int> Combo => GameCalc.CalcBrewCombo(Materials, Cards.Where(IsActive)).Keys;

    public bool HasInactiveCard => !Cards.All(IsActive);

    /// <summary>A card counts only while its recipe item is held.</summary>
    public static bool IsActive(MasterBuildingParts.Items card) => UserData.Item.CheckHave(card.recipe);
}
