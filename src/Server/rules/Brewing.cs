namespace Server;

/// <summary>Starts brewing, for exactly what the game takes from its own holdings after success.</summary>
public static class Brewing
{
    const int MostBatches = 10, MinutesPerQuality = 5;

    /// <summary>One batch after the other, from now on.</summary>
    public static CommonWorkingBuildingResultData[] Start(Turn turn, long buildingUid, long[] materialUids, int count)
    {
        var account = turn.Account;
        var building = account.Buildings.Find(building => building.uid == buildingUid) ?? throw new Refusal("uid");
        if (count is < 1 or > MostBatches || account.Workings.Exists(batch => batch.buid == buildingUid)) throw new Refusal("building");
        var materials = TakeMaterials(account, MasterData.Building[building.bid], materialUids, count);
        (building.mat1, building.mat2, building.mat3) = (materials[0].id, materials[1].id, materials[2].id);

        var parts = ActiveParts(account, building).ToArray();
        var (partsQuality, priceFactor) = GameCalc.CalcBrewParts(parts.Select(part => part.id), _ => true);
        var quality = materials.Sum(material => (int)material.rarity) + partsQuality;
        Money.PayCredit(account, GameCalc.CalcBrewPrice(quality, priceFactor) * (long)count);
        Money.TakeKind(account, Rule.Constant(Id.CONSTANTS.SAKE_SOUL_ITEM_ID), count);
        building.combo = Combo(parts, materials);
        foreach (var part in parts) Money.TakeKind(account, part.recipe, 1);

        var each = TimeSpan.FromMinutes(parts.Aggregate((double)MinutesPerQuality * quality, (minutes, part) => minutes * part.time_mag / 100));
        var batches = Enumerable.Range(0, count).Select(number => new CommonWorkingBuildingResultData { buid = buildingUid, num = number, fin = Rule.Text(turn.Now + each * (number + 1)) }).ToArray();
        account.Workings.AddRange(batches);
        return batches;
    }

    /// <summary>A part works only while its recipe is held.</summary>
    static IEnumerable<MasterBuildingParts.Items> ActiveParts(Account account, CommonBuildingResultData building) =>
        building.parts.Where(part => part.pid > 0).Select(part => MasterData.BuildingParts[part.pid]).Where(part => account.Items.Exists(stack => stack.iid == part.recipe && stack.qty > 0));

    static MasterMaterial.Items[] TakeMaterials(Account account, MasterBuilding.Items kind, long[] uids, int count)
    {
        (Id.MATERIAL_TYPE Type, int Count)[] slots = [(kind.material_type_1, kind.material_count_1), (kind.material_type_2, kind.material_count_2), (kind.material_type_3, kind.material_count_3)];
        if (uids?.Length != slots.Length) throw new Refusal("materials");
        return [.. slots.Zip(uids, (slot, uid) =>
        {
            var stack = account.Materials.Find(stack => stack.uid == uid) ?? throw new Refusal("uid");
            var material = MasterData.Material[stack.mid];
            if (material.material_type != slot.Type || stack.qty < slot.Count * count) throw new Refusal("materials");
            stack.qty -= slot.Count * count;
            return material;
        })];
    }

    /// <summary>The tags that more than one part or material brings.</summary>
    static int[] Combo(MasterBuildingParts.Items[] parts, MasterMaterial.Items[] materials) =>
        [.. parts.Select(part => new[] { part.tag_1, part.tag_2 }).Concat(materials.Select(material => new[] { material.tag_1, material.tag_2, material.tag_3, material.tag_4 }))
            .SelectMany(tags => tags.Distinct()).Where(tag => tag > 0).GroupBy(tag => tag).Where(tag => tag.Count() > 1).Select(tag => tag.Key)];
}
