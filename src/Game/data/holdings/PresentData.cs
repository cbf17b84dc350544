using Network;

/// <summary>An entry of the present box.</summary>
public sealed class PresentData : HoldDataBase
{
    public PresentData(Api.CommonPresentBoxResultData record)
    {
        UID = record.uid;
        Received = record.rcvd;
        Text = record.txt;
        Limit = GameUtil.ReadTime(record.time) ?? DateTime.MaxValue;
        if (record.item != null) Items = [record.item];
        Title = ToTitle();
    }

    public PresentData(PresentData other)
    {
        UID = other.UID;
        Received = other.Received;
        Text = other.Text;
        Limit = other.Limit;
        Items = other.Items?.ToArray();
        Title = ToTitle();
    }

    public int UID { get; set; }
    public bool Received { get; set; }

    /// <summary>
    /// When it was sent, then when it was received. The latest date when the server names none that can be read.
    /// </summary>
    public DateTime Limit { get; set; }

    /// <summary>The name of the goods.</summary>
    public string Title { get; set; }

    public string Text { get; set; }

    /// <summary>The goods; null when there are none.</summary>
    public Api.CommonRewardItemResultData[]? Items { get; set; }

    /// <summary>The player has received the goods just now.</summary>
    public void Take()
    {
        Received = true;
        Limit = GameUtil.NowTime;
    }

    string ToTitle() => Items == null ? "" : GameUtil.GetItemString(Items[0].type, Items[0].iid);
}
