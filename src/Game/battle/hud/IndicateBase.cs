using System.Numerics;
using Engine;
using QvUtil;

/// <summary>Something that appears at a unit and drifts away while its animation plays once.</summary>
public abstract class IndicateBase
{
    public const float MOVE_TIME = 1;

    const float Scatter = 30, BodyHeight = 80;

    protected readonly Qv.Atlas atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.Battle);
    protected readonly Qv.AePlayer ae_;
    protected Unit unit_;

    Camera cam_;
    Vector3 start_pos_, target_pos_;

    /// <summary>Scaled seconds since it appeared.</summary>
    float time_;

    protected IndicateBase(Id.Ae layout) => ae_ = Loader.AePlayer.LoadAsync(layout, atlas_);

    /// <summary>Whether it has appeared yet.</summary>
    public bool IsInit { get; private set; }

    public bool IsEnd { get; protected set; }

    public bool Ready => ae_.Ready && atlas_.Ready;

    public void Update()
    {
        if (IsEnd) return;
        if (IsInit)
        {
            time_ += Time.Delta;
            Disp();
            IsEnd = ae_.EndFrame;
        }
        else if (Ready)
        {
            IsInit = true;
            Init();
        }
    }

    public void Destroy()
    {
        ae_.SafeDelete();
        atlas_.SafeDelete();
        unit_ = null!;
    }

    /// <summary>
    /// Returns a random place on the unit's body, so that several numbers at once don't hide each other.
    /// </summary>
    protected static Vector2 OnBody(Unit unit) =>
        new(Rng.Looks.Range(-Scatter, Scatter), BodyHeight * unit.SpineTrans.LocalScale.Y + Rng.Looks.Range(-Scatter, Scatter));

    /// <summary>Fills and plays the animation.</summary>
    protected abstract void Init();

    /// <summary>Appears at an offset from the unit and drifts away from there.</summary>
    protected void Start(Unit unit, Vector2 offset, Vector2 drift)
    {
        IsInit = false;
        IsEnd = false;
        time_ = 0;
        unit_ = unit;
        cam_ = unit.Battle.MainCam;
        start_pos_ = unit.Trans.Position + new Vector3(offset, 0);
        target_pos_ = start_pos_ + new Vector3(drift, 0);
    }

    /// <summary>Where a place on the board is on the virtual screen.</summary>
    protected virtual Vector2 OnScreen(Vector3 world) => cam_.WorldToScreen(world).ScreenToQvPos();

    void Disp()
    {
        var world = Vector3.Lerp(start_pos_, target_pos_, Eases.OutQuad(Math.Min(time_ / MOVE_TIME, 1)));
        var place = OnScreen(world);
        (ae_.X, ae_.Y) = (place.X, place.Y);
        ae_.Disp();
    }
}
