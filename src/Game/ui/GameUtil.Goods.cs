using Network;

// Goods of every kind: their names, and what an action gave.
public static partial class GameUtil
{
    /// <summary>The name of goods of an <see cref="Id.ITEM_TYPES"/>; "" for kinds without one.</summary>
    public static string GetItemString(int item_type, int id) => (Id.ITEM_TYPES)item_type switch
    {
        Id.ITEM_TYPES.CHARACTER => MasterData.Chara[id].name,
        Id.ITEM_TYPES.ARMS => MasterData.Arms[id].name,
        Id.ITEM_TYPES.MATERIAL => MasterData.Material[id].name,
        Id.ITEM_TYPES.SAKE => MasterData.Sake[id].name,
        Id.ITEM_TYPES.PAY_CURRENCY => MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CURRENCY_PAY],
        Id.ITEM_TYPES.FREE_CURRENCY => MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CURRENCY],
        Id.ITEM_TYPES.CREDIT => MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CREDIT],
        Id.ITEM_TYPES.FOOD => MasterData.Foods[id].name,
        Id.ITEM_TYPES.ITEM => MasterData.Item[id].name,
        Id.ITEM_TYPES.CARD => MasterData.Card[id].name,
        Id.ITEM_TYPES.STAMINA => MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_STAMINA],
        _ => "",
    };

    /// <summary>Puts what an action gave or changed into the holdings.</summary>
    public static void AddItemData(Api.CommonReceiveResultData? res)
    {
        if (res == null) return;
        UserData.Chara.SetData(res.charas);
        UserData.Arms.SetData(res.arms);
        UserData.Material.SetData(res.materials);
        UserData.Foods.SetData(res.foods);
        UserData.Card.SetData(res.cards);
        UserData.Sake.SetData(res.sakes);
        if (res.currency is [var currency, ..]) UserData.Player.SetCurrency(currency);
        if (res.credit is [var credit, ..]) UserData.Player.SetData(credit);
        UserData.Item.SetData(res.items);
        foreach (var stamina in res.stamina ?? []) UserData.Player.SetStamina(stamina);
    }

    /// <summary>Credit for selling the characters.</summary>
    public static int CharaSellMoney(long[] uids) =>
        uids.Where(UserData.Chara.ContainsKey)
            .Select(uid => UserData.Chara[uid])
            .Sum(chara => GameCalc.CalcCharaSellMoney(chara.CharaId, chara.Rank));

    /// <summary>Materials for selling the characters: none.</summary>
    public static Dictionary<MasterMaterial.Items, int> CharaSellMaterial(long[] uids) => [];

    /// <summary>Something would be lost with one of the characters: it has gained a level or a rank.</summary>
    public static bool IsRemoveCharaAlert(IEnumerable<long> select_chara_uids) =>
        select_chara_uids.Any(IsRemoveCharaAlert);

    public static bool IsRemoveCharaAlert(long select_chara_uid) =>
        UserData.Chara[select_chara_uid] is { Lv: > 1 } or { Rank: > 1 };

    /// <summary>Something would be lost with one of the dishes: it has gained a level or is rare.</summary>
    public static bool IsRemoveFoodsAlert(IEnumerable<long> select_uids) => select_uids.Any(IsRemoveFoodsAlert);

    public static bool IsRemoveFoodsAlert(long select_uid) =>
        UserData.Foods[select_uid] is { Lv: > 1 } or { Mst.rarity: >= Id.RARITY.RARE_3 };
}
