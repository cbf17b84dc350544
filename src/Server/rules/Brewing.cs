namespace Server;

/// <summary>The batches of a building: starting them, finishing one early, handing out their sake.</summary>
public static class Brewing
{
    /// <summary>How many batches the game's three start buttons ask for.</summary>
    static readonly int[] batchCounts = [1, 5, 10];

    /// <summary>
    /// Starts one batch after the other, for exactly what the game takes from its own holdings after success.
    /// </summary>
    public static Batch[] Start(Turn turn, long buildingUid, long[] materialUids, int count)
    {
        var account = turn.Account;
        var building = Buildings.Held(account, buildingUid);
        if (!batchCounts.Contains(count) || Batches(account, buildingUid).Length > 0) throw new Refusal("building");

        var materials = TakeMaterials(account, MasterData.Building[building.bid], materialUids, count);
        building.mat1 = materials[0].id;
        building.mat2 = materials[1].id;
        building.mat3 = materials[2].id;

        // The recipe is read before the cards are used up: a card's last item still counts for this start.
        var recipe = Recipe.Of(account, building);
        Money.PayCredit(account, recipe.Price * (long)count);
        Money.TakeKind(account, Rule.Constant(Id.CONSTANTS.SAKE_SOUL_ITEM_ID), count);
        foreach (var card in recipe.Cards) Money.TakeKind(account, card.recipe, 1);

        var each = recipe.Time;
        var sake = new int[count];
        for (var number = 0; number < count; number++)
        {
            sake[number] = recipe.DrawSake();
            account.Workings.Add(new()
            {
                Building = buildingUid,
                Number = number,
                End = turn.Moment + each * (number + 1),
                Length = each,
            });
        }
        account.BrewingSake[buildingUid] = sake;
        return Batches(account, buildingUid);
    }

    /// <summary>Returns the batches of a building that have not been handed out yet, in their order.</summary>
    public static Batch[] Batches(Account account, long buildingUid) =>
        [.. account.Workings.Where(batch => batch.Building == buildingUid).OrderBy(batch => batch.Number)];

    public static Batch Batch(Account account, long buildingUid, int number) =>
        account.Workings.Find(batch => batch.Building == buildingUid && batch.Number == number)
            ?? throw new Refusal("batch");

    /// <summary>The batches as the game receives them: their ends are told by the clock of this very moment.</summary>
    public static CommonWorkingBuildingResultData[] Records(Turn turn, IEnumerable<Batch> batches) =>
    [
        .. batches.Select(batch => new CommonWorkingBuildingResultData
        {
            buid = batch.Building,
            num = batch.Number,
            fin = Rule.Text(turn.Now + Rest(turn, batch)),
        }),
    ];

    /// <summary>Time until the batch is finished; zero or less once it is.</summary>
    public static TimeSpan Rest(Turn turn, Batch batch) => batch.End - turn.Moment;

    /// <summary>Moves the end of a batch, and the later ones of its building with it.</summary>
    public static void Shift(Account account, Batch first, TimeSpan by)
    {
        foreach (var batch in Batches(account, first.Building).Where(batch => batch.Number >= first.Number))
            batch.End += by;
    }

    /// <summary>
    /// Sees to it that no batch waits longer than its own time after the clock was set back. True when one would have.
    /// </summary>
    public static bool FollowClock(Turn turn)
    {
        var changed = false;
        foreach (var building in turn.Account.Workings.GroupBy(batch => batch.Building))
        {
            var begin = turn.Moment;
            foreach (var batch in building.OrderBy(batch => batch.Number))
            {
                var latest = begin + batch.Length;
                if (batch.End > latest)
                {
                    batch.End = latest;
                    changed = true;
                }
                if (batch.End > begin) begin = batch.End;
            }
        }
        return changed;
    }

    /// <summary>Takes a finished batch away and delivers its bottle.</summary>
    public static CommonReceiveResultData HandOut(Turn turn, Batch batch)
    {
        if (Rest(turn, batch) > TimeSpan.Zero) throw new Refusal("batch");
        var account = turn.Account;
        Tutorial.Reach(account, Id.TUTORIAL_FLAGS.SAKE_BREWING_02);

        // Accounts stored before the sake was drawn at the start have batches without one.
        var sake = account.BrewingSake.TryGetValue(batch.Building, out var drawn)
            ? drawn[batch.Number]
            : Recipe.Of(account, Buildings.Held(account, batch.Building)).DrawSake();
        account.Workings.Remove(batch);
        if (Batches(account, batch.Building).Length == 0) account.BrewingSake.Remove(batch.Building);

        Goals.Count(turn, Id.CHALLENGE_ACTION_TYPES.SAKE_MAKE, sake);
        return new Delivery(turn).Add(Id.ITEM_TYPES.SAKE, sake, 1).Record!;
    }

    static MasterMaterial.Items[] TakeMaterials(Account account, MasterBuilding.Items kind, long[]? uids, int batches)
    {
        if (uids?.Length != 3) throw new Refusal("materials");
        return
        [
            TakeMaterial(account, uids[0], kind.material_type_1, kind.material_count_1 * batches),
            TakeMaterial(account, uids[1], kind.material_type_2, kind.material_count_2 * batches),
            TakeMaterial(account, uids[2], kind.material_type_3, kind.material_count_3 * batches),
        ];
    }

    static MasterMaterial.Items TakeMaterial(Account account, long uid, Id.MATERIAL_TYPE type, int count)
    {
        var stack = account.Materials.Find(stack => stack.uid == uid) ?? throw new Refusal("uid");
        var material = MasterData.Material[stack.mid];
        if (material.material_type != type || stack.qty < count) throw new Refusal("materials");
        stack.qty -= count;
        return material;
    }
}
