using Network;

/// <summary>A banner picture as the server names it.</summary>
public sealed class BannerData(Api.CommonBannerData record) : HoldDataBase
{
    public int ID { get; set; } = record.id;
    public string Path { get; set; } = record.image_path;

    /// <summary>Changes with the picture.</summary>
    public string CommitID { get; set; } = record.commit_oid;
}
