namespace Server;

/// <summary>The buildings of the brewery and the cards placed in them.</summary>
public static class Buildings
{
    public static CommonBuildingResultData Held(Account account, long uid) =>
        account.Buildings.Find(building => building.uid == uid) ?? throw new Refusal("uid");

    /// <summary>
    /// Adds the building with the next number and its default parts. Its kind is the row after the last building's in
    /// the table of kinds.
    /// </summary>
    public static CommonBuildingResultData Open(Account account)
    {
        var number = account.Buildings.Count;
        if (number >= Rule.Constant(Id.CONSTANTS.MAX_BUILDING_COUNT)) throw new Refusal("building");

        var first = MasterData.Building[Rule.Constant(Id.CONSTANTS.INIT_BUILDING_ID)];
        var kind = MasterData.Building.Values.SkipWhile(row => row != first).ElementAtOrDefault(number) ?? first;
        var sets = MasterData.BuildingSets.Values.Where(set => set.building_id == kind.id);
        var building = new CommonBuildingResultData
        {
            uid = account.NextUid(),
            bid = kind.id,
            num = number,
            name = kind.name,
            parts = [.. sets.Select(set => new CommonBuildingPartsResultData
            {
                uid = account.NextUid(),
                pid = set.default_parts,
                slot = set.slot,
            })],
        };
        account.Buildings.Add(building);
        return WithCombo(account, building);
    }

    /// <summary>Works out the building's combo anew. It changes whenever a card's recipe item comes or goes.</summary>
    public static CommonBuildingResultData WithCombo(Account account, CommonBuildingResultData building)
    {
        building.combo = Recipe.Of(account, building).Combo;
        return building;
    }

    public static bool HoldsRecipe(Account account, MasterBuildingParts.Items card) =>
        account.Items.Exists(stack => stack.iid == card.recipe && stack.qty > 0);

    /// <summary>Puts a card into a slot, or empties it for an id of -1.</summary>
    public static CommonBuildingPartsResultData Place(
        Account account, CommonBuildingResultData building, int slot, int cardId)
    {
        if (slot is < 0 or >= BuildingData.PARTS_MAX) throw new Refusal("slot");
        var part = Array.Find(building.parts!, part => part.slot == slot);
        if (part == null)
        {
            part = new() { uid = account.NextUid(), slot = slot };
            building.parts = [.. building.parts!, part];
        }

        // The picker also offers the card that is in the slot already, even when its recipe item has run out.
        var stays = cardId > 0 && cardId == part.pid;
        if (cardId != -1 && !stays && !CanPlace(account, building, cardId)) throw new Refusal("card");
        part.pid = Math.Max(cardId, 0);
        return part;
    }

    static bool CanPlace(Account account, CommonBuildingResultData building, int cardId)
    {
        if (!MasterData.BuildingParts.ContainsKey(cardId) || building.parts!.Any(part => part.pid == cardId))
            return false;
        var card = MasterData.BuildingParts[cardId];
        return card.recipe == 0 || HoldsRecipe(account, card);
    }
}
