using Layers = AeId.SakeBreweryDeck;

/// <summary>The tags that combos, cards and materials give a brew, and their plates on the idle face.</summary>
public static class BrewTags
{
    static readonly (int Plate, int Name, int GrayPlate, int GrayName)[] Places =
    [
        (Layers.TagPlate1, Layers.TagName1, Layers.TagPlateGray1, Layers.TagNameGray1),
        (Layers.TagPlate2, Layers.TagName2, Layers.TagPlateGray2, Layers.TagNameGray2),
        (Layers.TagPlate3, Layers.TagName3, Layers.TagPlateGray3, Layers.TagNameGray3),
        (Layers.TagPlate4, Layers.TagName4, Layers.TagPlateGray4, Layers.TagNameGray4),
        (Layers.TagPlate5, Layers.TagName5, Layers.TagPlateGray5, Layers.TagNameGray5),
        (Layers.TagPlate6, Layers.TagName6, Layers.TagPlateGray6, Layers.TagNameGray6),
        (Layers.TagPlate7, Layers.TagName7, Layers.TagPlateGray7, Layers.TagNameGray7),
        (Layers.TagPlate8, Layers.TagName8, Layers.TagPlateGray8, Layers.TagNameGray8),
        (Layers.TagPlate9, Layers.TagName9, Layers.TagPlateGray9, Layers.TagNameGray9),
        (Layers.TagPlate10, Layers.TagName10, Layers.TagPlateGray10, Layers.TagNameGray10),
    ];

    /// <summary>
    /// Each tag once, with whether it is in effect: combos first, then those of the cards, then of the materials.
    /// </summary>
    public static OrderedDictionary<int, bool> Of(BuildingData building)
    {
        var plan = new BrewPlan(building);
        var tags = new OrderedDictionary<int, bool>();
        Merge(true, [.. plan.Combo]);
        foreach (var card in plan.Cards) Merge(BrewPlan.IsActive(card), card.tag_1, card.tag_2);
        foreach (var material in plan.Materials)
            Merge(true, material.tag_1, material.tag_2, material.tag_3, material.tag_4);
        return tags;

        void Merge(bool active, params int[] ids)
        {
            foreach (var id in ids.Where(id => id > 0)) tags[id] = active || tags.GetValueOrDefault(id);
        }
    }

    /// <summary>Fills the plates of a page; tags beyond the last plate are not shown.</summary>
    public static void Show(Qv.AePlayer page, BuildingData building)
    {
        var tags = Of(building);
        var combo = new BrewPlan(building).Combo;
        for (var i = 0; i < Places.Length; i++)
        {
            var place = Places[i];
            var (id, active) = i < tags.Count ? tags.GetAt(i) : default;
            var text = id > 0 ? MasterData.SakeTags[id].name : "";
            if (combo.Contains(id)) text = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.COMMON_GREEN, text);

            page[place.Plate].Visible = active;
            page[place.Name].String = active ? text : "";
            page[place.GrayPlate].Visible = id > 0 && !active;
            page[place.GrayName].String = active ? "" : text;
        }
    }
}
