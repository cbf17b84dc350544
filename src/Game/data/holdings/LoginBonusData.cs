using Network;

/// <summary>The login bonuses of this login.</summary>
public sealed class LoginBonusData
{
    /// <summary>Home opens with the login bonus screen.</summary>
    public bool On { get; set; }

    /// <summary>One for each bonus.</summary>
    public List<Api.CommonLoginBonusResultData> ResultList { get; } = [];

    public void SetData(Api.CommonLoginBonusResultData[]? records)
    {
        if (records == null || records.Length == 0) return;
        On = records[0].disp;
        foreach (var record in records)
            if (!ResultList.Exists(held => held.lbid == record.lbid)) ResultList.Add(record);
    }
}
