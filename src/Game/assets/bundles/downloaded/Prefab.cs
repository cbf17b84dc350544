namespace Qvam.AssetBundle;

public sealed class Prefab : Qvam.Prefab
{
    static readonly RequestCache<Prefab> cache_ = new();
    readonly AssetBundleLoader loader_ = new();

    public static Prefab Create(int grp, int id) => cache_.Get(grp, id);

    public override void Update()
    {
        if (loader_.Update(this)) End(loader_.Asset);
    }

    public override void Release() => cache_.Remove(this);
}
