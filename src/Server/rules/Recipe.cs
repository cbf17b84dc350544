namespace Server;

/// <summary>What goes into a brew: the materials of a building's last start and its active cards.</summary>
public sealed record Recipe(MasterMaterial.Items[] Materials, MasterBuildingParts.Items[] Cards)
{
    /// <summary>A tag counts only if at least this many materials and cards bring it.</summary>
    const int ComboSize = 2;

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

    public double TimeFactor => Cards.Aggregate(1.0, (factor, card) => factor * card.time_mag / 100);

    /// <summary>The tags that several materials or cards share.</summary>
    public int[] Combo => [.. Tags.CountBy(tag => tag).Where(tag => tag.Value >= ComboSize).Select(tag => tag.Key)];

    (int Quality, float PriceFactor) CardEffect => GameCalc.CalcBrewParts(Cards.Select(card => card.id), _ => true);

    /// <summary>All tags. One that several cards and materials bring is there as often.</summary>
    IEnumerable<int> Tags
    {
        get
        {
            var ofCards = Cards.Select(card => new[] { card.tag_1, card.tag_2 });
            var ofMaterials = Materials.Select(material =>
                new[] { material.tag_1, material.tag_2, material.tag_3, material.tag_4 });
            return ofCards.Concat(ofMaterials).SelectMany(tags => tags.Distinct()).Where(tag => tag > 0);
        }
    }

    /// <summary>The id of the sake that one batch becomes.</summary>
    public int DrawSake()
    {
        var group = Odds.Draw(LikelyGroups(), _ => 1);
        return Odds.Draw(Odds.Brew(group.id, Quality), row => row.Weight).Sake.id;
    }

    /// <summary>The groups whose flavour is brought most often, or all groups when no flavour is shared.</summary>
    MasterSakeGroup.Items[] LikelyGroups()
    {
        var groups = MasterData.SakeGroup.Values;
        var most = groups.Max(Votes);
        return most < ComboSize ? groups : Array.FindAll(groups, group => Votes(group) == most);

        int Votes(MasterSakeGroup.Items group) => Tags.Count(tag => tag == group.tag1);
    }
}
