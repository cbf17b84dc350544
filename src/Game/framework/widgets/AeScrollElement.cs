using System.Numerics;
using Engine;

namespace QvUtil;

/// <summary>One cell of a list: an animation of its own at the place of a toolkit object.</summary>
public class AeScrollElement : Component
{
    /// <summary>Shape of the fades; null for a steady one.</summary>
    public Ease? FadeCurve;

    public Qv.AePlayer Ae;
    public Qv.Atlas Atlas;
    public Qv.AePlayer[]? ChildAe;
    public Qv.Atlas[]? ChildAtlas;

    /// <summary>The entry shown; null for none.</summary>
    public IElementBase? ElementBase;

    public Vector2 Size;

    /// <summary>Runs before each drawing: a fade, or null.</summary>
    public Action? MainFunc;

    /// <summary>Shows the toolkit; null when its units are those of the screen.</summary>
    public Camera? Cam;

    float timer_, wait_;

    /// <summary>Everything that the cell shows is loaded.</summary>
    public bool Ready
    {
        get
        {
            if (Ae is not { Ready: true } || Atlas is not { Ready: true }) return false;
            foreach (var child in ChildAe ?? [])
                if (!child.Ready) return false;
            foreach (var child in ChildAtlas ?? [])
                if (!child.Ready) return false;
            return true;
        }
    }

    public virtual void Init(
        Id.Ae id, Qv.Atlas atlas, Vector2 size, Camera? camera, Id.Ae[]? childIds = null, Qv.Atlas[]? childAtlases = null)
    {
        Ae = Load(id, atlas);
        Atlas = atlas;
        Size = size;
        Cam = camera;
        Object.Size = size;
        FadeIn(.5f);
        if (childIds == null || childAtlases == null) return;
        ChildAtlas = childAtlases;
        ChildAe = new Qv.AePlayer[childIds.Length];
        for (var i = 0; i < childIds.Length; i++) ChildAe[i] = Load(childIds[i], childAtlases[i]);
    }

    /// <summary>An active cell like this one.</summary>
    public AeScrollElement Copy(SceneObject parent)
    {
        var cell = AddTo(new("Element", parent));
        cell.FadeCurve = FadeCurve;
        return cell;
    }

    /// <summary>From clear to opaque, in game time, as soon as the cell is ready.</summary>
    public void FadeIn(float seconds) => Fade(seconds, StepIn);

    /// <summary>To clear; the animation stops at the end.</summary>
    public void FadeOut(float seconds) => Fade(seconds, StepOut);

    /// <summary>Shows the cell at once.</summary>
    public void FastIn()
    {
        if (!Ae.Active) Ae.Play();
        Ae.Alpha = 1;
        MainFunc = null;
    }

    /// <summary>Draws the cell where its object stands.</summary>
    public void Disp()
    {
        if (!Ready) return;
        var place = Object.Position;
        var point = Cam == null ? new Vector2(place.X, place.Y) : Cam.WorldToScreen(place).ScreenToQvPos();
        (Ae.X, Ae.Y) = (point.X, point.Y);
        Ae.Disp();
    }

    /// <summary>A derived class adds a cell of its own kind.</summary>
    protected virtual AeScrollElement AddTo(SceneObject place) => place.Add<AeScrollElement>();

    /// <summary>Where the cell's animations come from.</summary>
    protected virtual Qv.AePlayer Load(Id.Ae id, Qv.Atlas atlas) => Loader.AePlayer.LoadAsync(id, atlas);

    protected override void OnDestroy()
    {
        Ae.SafeDelete();
        ChildAe.SafeDelete();
    }

    void Fade(float seconds, Action step)
    {
        timer_ = 0;
        wait_ = seconds;
        MainFunc = step;
    }

    void StepIn()
    {
        if (!Ready) return;
        if (!Ae.Active) Ae.Play();
        Ae.Alpha = Progress();
        if (timer_ > wait_) FastIn();
    }

    void StepOut()
    {
        if (!Ready) return;
        if (!Ae.Active) Ae.Play();
        Ae.Alpha = 1 - Progress();
        if (timer_ <= wait_) return;
        Ae.Stop();
        Ae.Alpha = 1;
        MainFunc = null;
    }

    float Progress()
    {
        var share = wait_ > 0 ? MathF.Min(timer_ / wait_, 1) : 1;
        timer_ += Time.Delta;
        return FadeCurve?.Invoke(share) ?? share;
    }
}
