namespace Server;

/// <summary>How often something was bought: ever, and today.</summary>
public sealed class Purchase
{
    public int Ever { get; set; }
    public int Today { get; set; }

    /// <summary>The counts of a row, entered when there are none yet.</summary>
    public static Purchase Of(Dictionary<int, Purchase> all, int row) =>
        all.TryGetValue(row, out var known) ? known : all[row] = new();

    /// <summary>The counts of a row as the game receives them.</summary>
    public static T Record<T>(Dictionary<int, Purchase> all, int row)
        where T : ApiGetAllShopList.ResultShopBaseData, new()
    {
        var bought = all.GetValueOrDefault(row) ?? new();
        return new() { id = row, buy = bought.Ever, dbuy = bought.Today };
    }

    /// <summary>One more may be bought; a limit of 0 is none.</summary>
    public bool IsBelow(int limit, int dayLimit) => (limit <= 0 || Ever < limit) && (dayLimit <= 0 || Today < dayLimit);

    public void Count()
    {
        Ever++;
        Today++;
    }
}
