/// <summary>
/// One arms slot of a team's page: the picture of the arms, or nothing, so that the page's blank mark shows.
/// </summary>
public sealed class UITeamArmsIcon : IScreenPart
{
    readonly Qv.Atlas atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon);
    readonly Qv.AePlayer ae_;
    Qv.AeLayer place_;

    public UITeamArmsIcon() => ae_ = Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmall160, atlas_);

    /// <summary>-1 for an empty slot.</summary>
    public long ArmsUID { get; private set; } = -1;

    public bool Ready => ae_.Ready;

    public bool Tap => place_.Tap;

    public bool LongTap => ArmsUID > 0 && place_.LongTap;

    /// <summary>Takes its place on the page.</summary>
    public void Init(Qv.AeLayer place)
    {
        place_ = place;
        place.AePlayer = ae_;
    }

    public void Set(long uid)
    {
        ArmsUID = uid > 0 ? uid : -1;
        ae_.Stop();
        if (ArmsUID < 0) return;
        ae_.Play();
        IconUtil.SetArmsIcon(ae_, atlas_, uid);
    }

    public void Delete() => ae_.Delete();
}
