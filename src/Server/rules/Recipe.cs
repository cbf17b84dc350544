namespace Server;

/// <summary>What goes into a brew: the materials of a building's last start and its active cards.</summary>
public sealed record Recipe(MasterMaterial.Items[] Materials, MasterBuildingParts.Items[] Cards)
{
    /// <summary>A card is active only while its recipe item is held.</summary>
    public static Recipe Of(Account account, CommonBuildingResultData building)
    {
        int[] materials = [building.mat1, building.mat2, building.mat3];
        var cards = building.parts!.Where(part => part.pid > 0).Select(part => MasterData.BuildingParts[part.pid]);
        return new(
            [.. materials.Where(id => id > 0).Select(id => MasterData.Material[id])],
            [.. cards.Where(card => Buildings.HoldsRecipe(account, card))]);
    }

    public int Quality => Materials.Sum(material => (int)material.rarity) + CardEffect.Quality;

    /// <summary>Credit for one batch.</summary>
    public int Price => GameCalc.CalcBrewPrice(Quality, CardEffect.PriceFactor);

    /// <summary>How long one batch takes.</summary>
    public TimeSpan Time => GameCalc.CalcBrewTime(Quality, Cards);

    /// <summary>The tags that its materials and cards share.</summary>
    public int[] Combo => [.. GameCalc.CalcBrewCombo(Materials, Cards).Keys];

    (int Quality, float PriceFactor) CardEffect => GameCalc.CalcBrewParts(Cards.Select(card => card.id), _ => true);

    /// <summary>
    /// The groups whose flavour is shared, weighted by how often it is there. When none is, any group may come.
    /// </summary>
    public (MasterSakeGroup.Items Group, int Weight)[] Groups()
    {
        var shared = GameCalc.CalcBrewCombo(Materials, Cards);
        var groups = Array.ConvertAll(
            MasterData.SakeGroup.Values, group => (group, Weight: shared.GetValueOrDefault(group.tag1)));
        return groups.Any(row => row.Weight > 0) ? groups : Array.ConvertAll(groups, row => (row.group, 1));
    }

    /// <summary>The id of the sake that one batch becomes.</summary>
    public int DrawSake()
    {
        var group = Odds.Draw(Groups(), row => row.Weight).Group;
        return Odds.Draw(Odds.Brew(group.id, Quality), row => row.Weight).Sake.id;
    }
}
