namespace Server;

/// <summary>The brewery: its buildings, their cards and their batches.</summary>
public static class BreweryOperations
{
    [Operation(Reads = true)]
    public static ApiBuildingComboList.ResultData Combos(Turn turn, ApiBuildingComboList.SendData _)
    {
        var combos = turn.Account.Buildings.Select(building => new ApiBuildingComboList.ComboResultData
        {
            building_uid = building.uid,
            combo = Recipe.Of(turn.Account, building).Combo,
        });
        return new() { combos = [.. combos] };
    }

    public static ApiBuildingOpen.ResultData Open(Turn turn, ApiBuildingOpen.SendData _) => new()
    {
        building = Buildings.Open(turn.Account),
        currency = Money.Pay(turn.Account, Rule.Constant(Id.CONSTANTS.BUILDING_EXTENSION_PRICE)),
    };

    public static ApiBuildingNameChange.ResultData Rename(Turn turn, ApiBuildingNameChange.SendData sent)
    {
        var building = Buildings.Held(turn.Account, sent.building_uid);
        if (!Names.IsTeam(sent.name)) return new() { success = false };
        building.name = sent.name;
        return new() { success = true };
    }

    public static ApiBuildingPartsChange.ResultData PlaceCard(Turn turn, ApiBuildingPartsChange.SendData sent)
    {
        var building = Buildings.Held(turn.Account, sent.building_uid);
        var part = Buildings.Place(turn.Account, building, sent.slot, sent.parts_id);
        return new() { part = part, combo = Recipe.Of(turn.Account, building).Combo };
    }

    public static ApiBuildingWorkStart.ResultData Start(Turn turn, ApiBuildingWorkStart.SendData sent) =>
        new()
        {
            workings = Brewing.Records(
                turn, Brewing.Start(turn, sent.building_uid, sent.material_uids, sent.count)),
        };

    public static ApiBuildingWorkReceive.ResultData Receive(Turn turn, ApiBuildingWorkReceive.SendData sent) =>
        new() { rewards = Brewing.HandOut(turn, Brewing.Batch(turn.Account, sent.building_uid, sent.num)) };

    /// <summary>
    /// Finishes the running batch now. One that has ended while the request was on its way costs nothing.
    /// </summary>
    public static ApiBuildingTimeSaving.ResultData SaveTime(Turn turn, ApiBuildingTimeSaving.SendData sent)
    {
        var account = turn.Account;
        var batch = Brewing.Batch(account, sent.building_uid, sent.num);
        var rest = Brewing.Rest(turn, batch);
        var result = new ApiBuildingTimeSaving.ResultData();
        if (rest > TimeSpan.Zero)
        {
            var running = Brewing.Batches(account, batch.Building)
                .First(other => Brewing.Rest(turn, other) > TimeSpan.Zero);
            if (batch != running) throw new Refusal("batch");

            if (sent.item_uid == 0)
                result.currency = Money.Pay(account, GameCalc.CalcTimeShortCurrency((float)rest.TotalSeconds));
            else result.item = Money.Take(account, sent.item_uid, Rule.Constant(Id.CONSTANTS.TIME_SAVING_ITEM_ID));
            Brewing.Shift(account, batch, -rest);
        }
        result.rewards = Brewing.HandOut(turn, batch);
        result.workings = Brewing.Records(turn, Brewing.Batches(account, batch.Building));
        return result;
    }
}
