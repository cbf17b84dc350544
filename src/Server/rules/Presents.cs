namespace Server;

/// <summary>The present box: goods wait in it until the player takes them.</summary>
public static class Presents
{
    public static void Send(Account account, Id.ITEM_TYPES type, int id, int quantity, string text, DateTime now) =>
        account.Presents.Add(new()
        {
            uid = ++account.LastPresent,
            time = Rule.Text(now),
            txt = text,
            item = new() { type = (int)type, iid = id, qty = quantity },
        });

    [Operation(Reads = true)]
    public static ApiUserPresentList.ResultData List(Turn turn, ApiUserPresentList.SendData _) =>
        new() { presents = [.. turn.Account.Presents.Where(present => !present.rcvd)] };

    [Operation(Reads = true)]
    public static ApiPresentHistory.ResultData History(Turn turn, ApiPresentHistory.SendData _) =>
        new() { presents = [.. turn.Account.Presents.Where(present => present.rcvd)] };

    /// <summary>
    /// Hands out a present. When the box for its goods is full, the present stays and the reply has no reward.
    /// </summary>
    public static ApiPresentReceive.ResultData Receive(Turn turn, ApiPresentReceive.SendData sent)
    {
        var present = turn.Account.Presents.Find(present => present.uid == sent.box_uid && !present.rcvd)
            ?? throw new Refusal("present");
        var goods = new Delivery(turn);
        TryTake(turn, present, goods);
        return new() { reward = goods.Record };
    }

    public static ApiPresentReceiveAll.ResultData ReceiveAll(Turn turn, ApiPresentReceiveAll.SendData _)
    {
        var goods = new Delivery(turn);
        var left = turn.Account.Presents.Where(present => !present.rcvd)
            .ToArray()
            .Where(present => !TryTake(turn, present, goods))
            .Select(present => present.uid)
            .ToArray();
        return new() { rewards = goods.Record, not_received_uids = left };
    }

    static bool TryTake(Turn turn, CommonPresentBoxResultData present, Delivery goods)
    {
        var account = turn.Account;
        var type = (Id.ITEM_TYPES)present.item!.type;
        if (!Delivery.Fits(account, type, present.item.iid)) return false;
        goods.Add(type, present.item.iid, present.item.qty);
        present.rcvd = true;
        present.time = Rule.Text(turn.Now);
        // The list ends with the received presents, in the order in which they were received.
        account.Presents.Remove(present);
        account.Presents.Add(present);
        if (account.Presents.Count(one => one.rcvd) > Rule.Constant(Id.CONSTANTS.PRESENT_HISTORY_COUNT))
            account.Presents.Remove(account.Presents.First(one => one.rcvd));
        return true;
    }
}
