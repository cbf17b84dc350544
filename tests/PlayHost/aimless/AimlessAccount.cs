using Network;
using static Id.CONSTANTS;

namespace PlayHost;

/// <summary>
/// The account of a player without a plan. It is mostly rich, but by its seed lacks some things and holds others up to
/// their limits, so that empty lists, full boxes and the screens' own checks are met too.
/// </summary>
sealed class AimlessAccount(AccountSetup account, Random random)
{
    const int Market = 701;

    public void Equip()
    {
        account.Rank(Rarely ? MasterData.Constants[USER_LEVEL_MAX] : 1 + random.Next(20));
        FillBoxes();
        MakeProgress();
        FillBrewery();

        account.AllArms(Amount(30, MAX_ARMS_COUNT)).AllItems(Amount(99, MAX_ITEM_COUNT));
        account.AllMaterials(Amount(200, MAX_MATERIAL_COUNT)).AllSakes(Amount(300, MAX_MATERIAL_COUNT));
        account.Credit(Amount(5_000_000, MAX_CREDIT)).Currency(Amount(20_000, MAX_CURRENCY));
        account.Stamina(Amount(60, MAX_STAMINA_OVERFLOW));
    }

    bool Rarely => random.Next(5) == 0;

    int Amount(int usual, Id.CONSTANTS limit) => random.Next(8) switch
    {
        0 or 1 => random.Next(4),
        2 => MasterData.Constants[limit] - random.Next(2),
        _ => usual,
    };

    void FillBoxes()
    {
        if (!Rarely) account.FullTeam(members: random.Next(19));
        if (Rarely) account.AllCharas();
        if (Rarely) account.RaiseCharas(MasterData.Constants[CHARA_LEVEL_MAX] - random.Next(2));
        else account.RaiseCharas(level: 1 + random.Next(30));
        foreach (var id in MasterData.Chara.Keys.Take(random.Next(8))) account.Chara(id, rank: 1 + random.Next(2));
        for (var copies = random.Next(6); copies > 0; copies--) account.AllCards().AllFoods();
    }

    void MakeProgress()
    {
        if (Rarely) account.OpenQuest(Market).Stamina(99).Win(Market, MasterData.Quest[Market].Limit!.day_limit);
        account.OpenQuest(MasterData.Quest.GetIndex(random.Next(MasterData.Quest.Count)).id);
        if (Rarely) account.KeepStories();
        else account.AllFlags();
    }

    void FillBrewery()
    {
        account.AllItems(99).AllMaterials(200).Credit(5_000_000);
        Brew(account.OpenBuilding().LastUid, batches: 5);
        var buildings = account.Player.Get<ApiUserBuildingList.ResultData>(new ApiUserBuildingList.SendData()).buildings;
        if (!Rarely) Brew(buildings[0].uid, batches: 1);
    }

    /// <summary>A building keeps the materials of its last start, which chance alone would hardly choose.</summary>
    void Brew(long building, int batches)
    {
        var held = account.Player.Get<ApiUserMaterialList.ResultData>(new ApiUserMaterialList.SendData()).materials;
        Id.CONSTANTS[] recipe = [TUTORIAL_MATERIAL_SET_ID1, TUTORIAL_MATERIAL_SET_ID2, TUTORIAL_MATERIAL_SET_ID3];
        account.Send<ApiBuildingWorkStart.ResultData>(new ApiBuildingWorkStart.SendData
        {
            building_uid = building,
            material_uids = [.. recipe.Select(id => held.First(stack => stack.mid == MasterData.Constants[id]).uid)],
            count = batches,
        });
    }
}
