using Network;

/// <summary>A brewery building with its parts, its materials and what it brews.</summary>
public sealed class BuildingData : HoldDataBase
{
    /// <summary>Part slots.</summary>
    public const int PARTS_MAX = 5;

    public BuildingData(Api.CommonBuildingResultData record)
    {
        UID = record.uid;
        BuildingId = record.bid;
        No = record.num;
        Name = record.name;
        SakeCards = [.. record.parts ?? []];
        Combo = record.combo ?? [];
        Mat = [record.mat1, record.mat2, record.mat3];
    }

    /// <summary>The parts placed; a pid of 0 or less is an empty slot.</summary>
    public List<Api.CommonBuildingPartsResultData> SakeCards { get; set; }

    /// <summary>
    /// The sake tags that the materials of its last start and its active cards share. What is chosen now may differ.
    /// </summary>
    public int[] Combo { get; set; }

    public string Name { get; set; }

    /// <summary>The materials chosen, by slot.</summary>
    public int[] Mat { get; set; }

    /// <summary>When each batch is finished, by its number; the batches run one after another.</summary>
    public Dictionary<int, DateTime> Work { get; set; } = [];

    public long UID { get; set; }
    public int BuildingId { get; set; }

    /// <summary>Its place in the brewery, from 0.</summary>
    public int No { get; set; }

    public MasterBuilding.Items Mst => MasterData.Building[BuildingId];
    public bool IsOperation => Work.Count > 0;
    public bool IsComplete => IsOperation && Work.Values.All(finish => finish < GameUtil.NowTime);
    public DateTime FinishAt => IsOperation ? Work[Work.Keys.Max()] : GameUtil.NowTime;

    /// <summary>What its active parts add to a brew's rarity, and their price factor.</summary>
    public int TotalQuality =>
        GameCalc.CalcBrewParts(SakeCards.Select(part => part.pid), UserData.Item.CheckHave).quality;
    public float PriceMag =>
        GameCalc.CalcBrewParts(SakeCards.Select(part => part.pid), UserData.Item.CheckHave).price_mag;

    public Api.CommonBuildingPartsResultData? GetSakeCardBySlot(int slot) =>
        SakeCards.Find(part => part.pid > 0 && part.slot == slot);

    /// <summary>How much of the slot's material one brew takes.</summary>
    public int GetConsumption(int index) =>
        index switch { 0 => Mst.material_count_1, 1 => Mst.material_count_2, 2 => Mst.material_count_3, _ => 0 };

    /// <summary>Batches that can be received.</summary>
    public int GetCompleteNum()
    {
        var complete = 0;
        foreach (var finish in Work.Values) if (finish <= GameUtil.NowTime) complete++;
        return complete;
    }

    public void SetCombo(int[] combo) => Combo = combo;

    public void SetPartsChange(ApiBuildingPartsChange.ResultData record)
    {
        if (record.part is not { } part) return;
        if (SakeCards.Find(other => other.slot == part.slot) is { } held)
        {
            held.pid = part.pid;
            held.uid = part.uid;
        }
        else SakeCards.Add(part);
        Combo = record.combo ?? [];
    }

    /// <summary>Brews exactly this from now on.</summary>
    public void SetOperation(Api.CommonWorkingBuildingResultData[]? records)
    {
        var before = Work;
        Work = [];
        foreach (var record in records ?? []) Work[record.num] = Finish(record, before);
        UserData.Building.SetLocalPush();
    }

    /// <summary>One more batch, or a new time for it. The list takes care of the notices.</summary>
    public void SetOperation(Api.CommonWorkingBuildingResultData record) => Work[record.num] = Finish(record, Work);

    /// <summary>Without a time that can be read the last one stays, or else the player can try to receive it now.</summary>
    static DateTime Finish(Api.CommonWorkingBuildingResultData record, Dictionary<int, DateTime> before) =>
        GameUtil.ReadTime(record.fin) ?? before.GetValueOrDefault(record.num, GameUtil.NowTime);

    public void OperationClear(int num)
    {
        Work.Remove(num);
        UserData.Building.SetLocalPush();
    }

    public void TutorialSetMaterial(int[] materials) =>
        Array.Copy(materials, Mat, Math.Min(materials.Length, Mat.Length));
}
