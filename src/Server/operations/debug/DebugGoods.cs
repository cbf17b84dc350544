using static Id.ITEM_TYPES;

namespace Server;

/// <summary>
/// Debug requests that make goods. They cost nothing, count for no challenge and ignore the size of a box.
/// </summary>
[Operation(Debug = true)]
public static class DebugGoods
{
    public static DebugApiArmCreate.ResultData CreateArm(Turn turn, DebugApiArmCreate.SendData sent) =>
        new() { arm = Give(turn, ARMS, [DebugRule.Row(MasterData.Arms, sent.arms_id).id], goods => goods.arms)[0] };

    public static DebugApiAllArmCreate.ResultData CreateAllArms(Turn turn, DebugApiAllArmCreate.SendData _) =>
        new() { arms = Give(turn, ARMS, MasterData.Arms.Keys, goods => goods.arms) };

    public static DebugApiCardCreate.ResultData CreateCard(Turn turn, DebugApiCardCreate.SendData sent) =>
        new() { card = Give(turn, CARD, [DebugRule.Row(MasterData.Card, sent.card_id).id], goods => goods.cards)[0] };

    public static DebugApiAllCardCreate.ResultData CreateAllCards(Turn turn, DebugApiAllCardCreate.SendData _) =>
        new() { cards = Give(turn, CARD, MasterData.Card.Keys, goods => goods.cards) };

    public static DebugApiFoodCreate.ResultData CreateFood(Turn turn, DebugApiFoodCreate.SendData sent) =>
        new() { food = Give(turn, FOOD, [DebugRule.Row(MasterData.Foods, sent.food_id).id], goods => goods.foods)[0] };

    public static DebugApiAllFoodCreate.ResultData CreateAllFoods(Turn turn, DebugApiAllFoodCreate.SendData _) =>
        new() { foods = Give(turn, FOOD, MasterData.Foods.Keys, goods => goods.foods) };

    public static DebugApiCharaCreate.ResultData CreateChara(Turn turn, DebugApiCharaCreate.SendData sent)
    {
        var band = Array.Find(MasterData.IdvValue.Values, row => (int)row.rarity == sent.rarity)
            ?? throw new Refusal("value");
        var chara = Give(
            turn, CHARACTER, [DebugRule.Row(MasterData.Chara, sent.chara_id).id], goods => goods.charas)[0];
        // The ranges of the single values overlap. The rarity that the game shows depends on their sum.
        do
        {
            chara.str = Lots.Between(band.min, band.max);
            chara.vit = Lots.Between(band.min, band.max);
            chara.tec = Lots.Between(band.min, band.max);
            chara.men = Lots.Between(band.min, band.max);
        }
        while (MasterData.IdvValue.CheckRarity(chara.str + chara.vit + chara.tec + chara.men) < band.rarity);
        return new() { chara = chara };
    }

    public static DebugApiAllCharaCreate.ResultData CreateAllCharas(Turn turn, DebugApiAllCharaCreate.SendData _) =>
        new() { charas = Give(turn, CHARACTER, MasterData.Chara.Keys, goods => goods.charas) };

    public static DebugApiArmChange.ResultData ChangeArm(Turn turn, DebugApiArmChange.SendData sent) =>
        new() { arm = SetArms(turn, [DebugRule.Row(MasterData.Arms, sent.arms_id).id], sent.quantity)[0] };

    public static DebugApiAllArmChange.ResultData ChangeAllArms(Turn turn, DebugApiAllArmChange.SendData sent) =>
        new() { arms = SetArms(turn, MasterData.Arms.Keys, sent.quantity) };

    public static DebugApiItemChange.ResultData ChangeItem(Turn turn, DebugApiItemChange.SendData sent) =>
        new() { item = SetItems(turn, [DebugRule.Row(MasterData.Item, sent.item_id).id], sent.quantity)[0] };

    public static DebugApiAllItemChange.ResultData ChangeAllItems(Turn turn, DebugApiAllItemChange.SendData sent) =>
        new() { items = SetItems(turn, MasterData.Item.Keys, sent.quantity) };

    public static DebugApiMaterialChange.ResultData ChangeMaterial(Turn turn, DebugApiMaterialChange.SendData sent) =>
        new()
        {
            material = SetMaterials(turn, [DebugRule.Row(MasterData.Material, sent.material_id).id], sent.quantity)[0],
        };

    public static DebugApiAllMaterialChange.ResultData ChangeAllMaterials(
        Turn turn, DebugApiAllMaterialChange.SendData sent) =>
        new() { materials = SetMaterials(turn, MasterData.Material.Keys, sent.quantity) };

    public static DebugApiSakeChange.ResultData ChangeSake(Turn turn, DebugApiSakeChange.SendData sent) =>
        new() { sake = SetSakes(turn, [DebugRule.Row(MasterData.Sake, sent.sake_id).id], sent.quantity)[0] };

    public static DebugApiAllSakeChange.ResultData ChangeAllSakes(Turn turn, DebugApiAllSakeChange.SendData sent) =>
        new() { sakes = SetSakes(turn, MasterData.Sake.Keys, sent.quantity) };

    static CommonArmResultData[] SetArms(Turn turn, IEnumerable<int> ids, int quantity)
    {
        DebugRule.Within(quantity, 0, Id.CONSTANTS.MAX_ARMS_COUNT);
        foreach (var stack in turn.Account.Arms.Where(stack => ids.Contains(stack.aid))) stack.qty = 0;
        return Give(turn, ARMS, ids, goods => goods.arms, quantity);
    }

    static CommonItemResultData[] SetItems(Turn turn, IEnumerable<int> ids, int quantity)
    {
        DebugRule.Within(quantity, 0, Id.CONSTANTS.MAX_ITEM_COUNT);
        foreach (var stack in turn.Account.Items.Where(stack => ids.Contains(stack.iid))) stack.qty = 0;
        return Give(turn, ITEM, ids, goods => goods.items, quantity);
    }

    static CommonMaterialResultData[] SetMaterials(Turn turn, IEnumerable<int> ids, int quantity)
    {
        DebugRule.Within(quantity, 0, Id.CONSTANTS.MAX_MATERIAL_COUNT);
        foreach (var stack in turn.Account.Materials.Where(stack => ids.Contains(stack.mid))) stack.qty = 0;
        return Give(turn, MATERIAL, ids, goods => goods.materials, quantity);
    }

    static CommonSakeResultData[] SetSakes(Turn turn, IEnumerable<int> ids, int quantity)
    {
        DebugRule.Within(quantity, 0, Id.CONSTANTS.MAX_MATERIAL_COUNT);
        foreach (var stack in turn.Account.Sakes.Where(stack => ids.Contains(stack.sid))) stack.qty = 0;
        return Give(turn, SAKE, ids, goods => goods.sakes, quantity);
    }

    /// <summary>Delivers each of the ids and returns the records of that kind.</summary>
    static T[] Give<T>(
        Turn turn, Id.ITEM_TYPES type, IEnumerable<int> ids, Func<CommonReceiveResultData, T[]?> kind, int quantity = 1)
    {
        var goods = new Delivery(turn) { Counts = false };
        foreach (var id in ids) goods.Add(type, id, quantity);
        return goods.Record is { } record ? kind(record) ?? [] : [];
    }
}
