using Engine;

namespace QvUtil;

/// <summary>Fades scene objects by the alpha of their materials' colours, on scaled time.</summary>
public sealed class FadeObj : Component
{
    /// <summary>The colours that are faded where a material has them.</summary>
    static readonly string[] TARGET = ["_TintColor", "_HighlightColor", "_MasterOpacity"];

    readonly List<MatSet> mats_ = [];
    bool fade_active_, fade_in_;
    float timer_, fade_time_;

    /// <summary>A fade is running.</summary>
    public bool Fade => fade_active_;

    /// <summary>Share of the collected alpha, 0 to 1.</summary>
    public float Alpha { set => Set(Math.Clamp(value, 0, 1), true); }

    /// <summary>Forgets the materials, and collects those of this object and all below it.</summary>
    public void Init(bool collect)
    {
        mats_.Clear();
        if (collect) GetRender(Object);
    }

    public void GetRender(SceneObject item)
    {
        if (item.Get<Renderer>() is { SharedMaterial: { } shared } renderer) Add(renderer.OwnMaterial!, shared);
        foreach (var child in item.Children) GetRender(child);
    }

    /// <summary>These materials instead of the object's own.</summary>
    public void AddMaterials(List<Material> materials)
    {
        mats_.Clear();
        foreach (var material in materials) Add(material, material);
    }

    public void FadeIn(float seconds) => Start(seconds, true);

    public void FadeOut(float seconds) => Start(seconds, false);

    protected override void OnUpdate()
    {
        if (!fade_active_) return;
        timer_ += Time.Delta;
        fade_active_ = timer_ < fade_time_;
        Set(fade_active_ ? timer_ / fade_time_ : 1, fade_in_);
    }

    protected override void OnDestroy() => mats_.Clear();

    void Start(float seconds, bool fade_in)
    {
        fade_active_ = true;
        fade_in_ = fade_in;
        timer_ = 0;
        fade_time_ = seconds;
        Set(0, fade_in);
    }

    void Add(Material written, Material collected)
    {
        foreach (var name in TARGET)
            if (collected.HasColor(name)) mats_.Add(new(written, name, collected.GetColor(name)));
    }

    void Set(float progress, bool fade_in)
    {
        foreach (var (mat, name, color) in mats_)
            mat.SetColor(name, color with { A = color.A * (fade_in ? progress : 1 - progress) });
    }

    /// <summary>A material's colour as it was collected.</summary>
    readonly record struct MatSet(Material Mat, string Name, Color Color);
}
