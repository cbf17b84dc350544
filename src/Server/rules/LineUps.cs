using static Network.ApiGetAllShopList;

namespace Server;

/// <summary>What the item shop offers.</summary>
public static class LineUps
{
    public static ResultShopListData[] List(Turn turn) =>
        [.. MasterData.ShopList.Values.Where(list => Rule.Runs(list.event_id, turn.Now))
            .Select(list => Record(turn, list))];

    static ResultShopListData Record(Turn turn, MasterShopList.Items list) => new()
    {
        id = list.id,
        daily = list.random_select > 0,
        cost = list.random_select > 0 ? Rule.Constant(Id.CONSTANTS.SHOP_RELOAD_COST_BASE) : 0,
        pay_shop = [],
        shop = [.. Offers(turn, list).Select(row => new ResultShopData
        {
            id = row,
            buy = turn.Account.Purchases.GetValueOrDefault(row)?.Ever ?? 0,
            dbuy = turn.Account.Purchases.GetValueOrDefault(row)?.Today ?? 0,
        })],
    };

    static IEnumerable<int> Offers(Turn turn, MasterShopList.Items list)
    {
        var rows = MasterData.Shop.Values.Where(row => row.shop_list_id == list.id && row.enabled != 0).ToList();
        if (list.random_select <= 0) return rows.Select(row => row.id);
        if (!turn.Account.LineUps.TryGetValue(list.id, out var drawn))
        {
            turn.Account.LineUps[list.id] = drawn = Draw(rows, list.random_select);
            turn.Save();
        }
        return drawn.Where(MasterData.Shop.ContainsKey);
    }

    /// <summary>Different rows, as long as there are any.</summary>
    static int[] Draw(List<MasterShop.Items> rows, int count)
    {
        rows.RemoveAll(row => row.weight <= 0);
        var drawn = new List<int>();
        while (drawn.Count < count && rows.Count > 0)
        {
            var row = Odds.Draw(rows, row => row.weight);
            rows.Remove(row);
            drawn.Add(row.id);
        }
        return [.. drawn];
    }
}
