/// <summary>
/// Base of the dialogs about accounts: drawn with the title's atlas, which the owner lends, and without sounds of their
/// own when they come and go.
/// </summary>
public abstract class AccountDialog<T> : DialogBase<T> where T : AccountDialog<T>, new()
{
    /// <summary>Set it before the dialog loads.</summary>
    public Qv.Atlas Atlas { get; set; }

    public override Id.PkgSe InSe => (Id.PkgSe)(-1);

    public override Id.PkgSe OutSe => (Id.PkgSe)(-1);

    protected abstract Id.PkgAe Animation { get; }

    public override void Load()
    {
        base.Load();
        atlas_ = Atlas;
        ae_ = Loader.PkgAePlayer.Load(Animation, Atlas);
    }

    public override void Delete()
    {
        // The atlas is the owner's.
        atlas_ = null!;
        base.Delete();
    }
}
