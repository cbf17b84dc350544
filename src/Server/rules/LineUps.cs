using static Network.ApiGetAllShopList;

namespace Server;

/// <summary>What the item shop offers.</summary>
public static class LineUps
{
    public static bool IsDaily(MasterShopList.Items list) => list.random_select > 0;

    /// <summary>
    /// Returns what each line-up offers. A daily one is drawn anew only when the list is first asked for on a later
    /// day, so whatever an open shop shows can be bought.
    /// </summary>
    public static ResultShopListData[] List(Turn turn)
    {
        var account = turn.Account;
        var running = MasterData.ShopList.Values.Where(list => Rule.Runs(list.event_id, turn.Now)).ToArray();
        foreach (var list in running.Where(IsDaily))
        {
            if (account.LineUpDays.GetValueOrDefault(list.id) == account.Day) continue;
            Draw(turn, list);
            turn.Save();
        }
        var packs = new ResultShopListData
        {
            id = ShopData.PackLineUp,
            pay_shop = Packs.OnSale<ResultPayShopData>(turn),
            shop = [],
        };
        return [.. running.Select(list => Record(account, list)), packs];
    }

    public static ResultShopListData Record(Account account, MasterShopList.Items list) => new()
    {
        id = list.id,
        daily = IsDaily(list),
        cost = ReloadCost(account, list),
        pay_shop = [],
        shop = [.. Offers(account, list).Select(row => Purchase.Record<ResultShopData>(account.Purchases, row))],
    };

    /// <summary>What another selection costs, or that no other goods are left for today.</summary>
    public static int ReloadCost(Account account, MasterShopList.Items list) =>
        IsDaily(list) && Drawable(list).Any(row => !IsSoldOut(account, row) && !IsOnShow(account, list, row))
            ? Rule.Constant(Id.CONSTANTS.SHOP_RELOAD_COST_BASE)
            : ShopData.NoOtherGoods;

    /// <summary>The ids of the rows that the account can buy in a line-up.</summary>
    public static IEnumerable<int> Offers(Account account, MasterShopList.Items list) => IsDaily(list)
        ? account.LineUps.GetValueOrDefault(list.id, []).Where(MasterData.Shop.ContainsKey)
        : Rows(list).Select(row => row.id);

    /// <summary>
    /// Draws a selection of a daily line-up, without repeats. What is on show already only fills gaps, and last of all what
    /// is sold out.
    /// </summary>
    public static void Draw(Turn turn, MasterShopList.Items list)
    {
        var account = turn.Account;
        var drawn = new List<int>();
        var groups = Drawable(list).GroupBy(row => (IsSoldOut(account, row), IsOnShow(account, list, row)));
        foreach (var group in groups.OrderBy(group => group.Key))
        {
            var rows = group.ToList();
            while (drawn.Count < list.random_select && rows.Count > 0)
            {
                var row = Odds.Draw(rows, row => row.weight);
                rows.Remove(row);
                drawn.Add(row.id);
            }
        }
        account.LineUps[list.id] = [.. drawn];
        account.LineUpDays[list.id] = account.Day;
    }

    static bool IsSoldOut(Account account, MasterShop.Items row) =>
        account.Purchases.TryGetValue(row.id, out var bought) && !bought.IsBelow(row.limit, row.day_limit);

    /// <summary>Yesterday's goods count as new again.</summary>
    static bool IsOnShow(Account account, MasterShopList.Items list, MasterShop.Items row) =>
        account.LineUpDays.GetValueOrDefault(list.id) == account.Day && Offers(account, list).Contains(row.id);

    static IEnumerable<MasterShop.Items> Drawable(MasterShopList.Items list) => Rows(list).Where(row => row.weight > 0);

    static IEnumerable<MasterShop.Items> Rows(MasterShopList.Items list) =>
        MasterData.Shop.Values.Where(row => row.shop_list_id == list.id && row.enabled != 0);
}
