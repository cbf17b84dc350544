namespace Qvam.AssetBundle;

/// <summary>A sound, kept as long as somebody uses it, over any number of scenes.</summary>
public sealed class AudioClip : Qvam.AudioClip
{
    static RequestCache<AudioClip> cache_ = new();
    readonly AssetBundleLoader loader_ = new();
    int ref_;

    public static void Init() => cache_ = new();

    /// <summary>Each call counts as a user, who gives it back with <see cref="Release"/>.</summary>
    public static AudioClip Create(int grp, int id)
    {
        var request = cache_.Get(grp, id);
        request.ref_++;
        return request;
    }

    public static void ReleaseAll() => cache_.Release();

    public override void Update()
    {
        if (!loader_.Update(this)) return;
        End(loader_.Asset);
        if (ref_ <= 0) Drop();
    }

    public override void Release()
    {
        if (--ref_ <= 0 && !Loading) Drop();
    }

    /// <summary>The manager ends. Players outlive it, and must not wait for what will never come.</summary>
    public override void Abort()
    {
        EndEmpty();
        ref_ = 0;
        Drop();
    }

    void Drop()
    {
        Asset?.Release();
        cache_.Remove(this);
    }
}
