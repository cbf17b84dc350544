namespace Qvam.AssetBundle;

public sealed class Bytes : Qvam.Bytes
{
    static RequestCache<Bytes> cache_ = new();
    readonly AssetBundleLoader loader_ = new();

    public static void Init() => cache_ = new();

    public static Bytes Create(int grp, int id) => cache_.Get(grp, id);

    public static void ChangeScene() => cache_.ChangeScene();

    public static void ReleaseAll() => cache_.Release();

    public override void Update()
    {
        if (loader_.Update(this)) End(loader_.Asset);
    }

    public override void Release() => cache_.Remove(this);
}
