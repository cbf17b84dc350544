using System.Security.Cryptography;
using static Network.ApiGetAllShopList;

namespace Server;

/// <summary>What the item shop offers.</summary>
public static class LineUps
{
    public static ResultShopListData[] List(Turn turn) =>
        [.. MasterData.ShopList.Values.Where(list => Rule.Runs(list.event_id, turn.Now)).Select(list => Record(turn.Account, list))];

    static ResultShopListData Record(Account account, MasterShopList.Items list) => new()
    {
        id = list.id,
        daily = list.random_select > 0,
        cost = list.random_select > 0 ? Rule.Constant(Id.CONSTANTS.SHOP_RELOAD_COST_BASE) : 0,
        pay_shop = [],
        shop = [.. Offers(account, list).Select(row => new ResultShopData
        {
            id = row,
            buy = account.Purchases.GetValueOrDefault(row)?.Ever ?? 0,
            dbuy = account.Purchases.GetValueOrDefault(row)?.Today ?? 0,
        })],
    };

    static IEnumerable<int> Offers(Account account, MasterShopList.Items list)
    {
        var rows = MasterData.Shop.Values.Where(row => row.shop_list_id == list.id && row.enabled != 0).ToList();
        if (list.random_select <= 0) return rows.Select(row => row.id);
        if (!account.LineUps.TryGetValue(list.id, out var drawn)) account.LineUps[list.id] = drawn = Draw(rows, list.random_select);
        return drawn.Where(MasterData.Shop.ContainsKey);
    }

    /// <summary>Without putting back, each row in proportion to its weight.</summary>
    static int[] Draw(List<MasterShop.Items> rows, int count)
    {
        var drawn = new List<int>();
        while (drawn.Count < count && rows.Sum(row => row.weight) is var sum && sum > 0)
        {
            var at = RandomNumberGenerator.GetInt32(sum);
            var row = rows.First(row => (at -= row.weight) < 0);
            rows.Remove(row);
            drawn.Add(row.id);
        }
        return [.. drawn];
    }
}
