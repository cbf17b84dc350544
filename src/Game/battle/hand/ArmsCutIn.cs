using System.Numerics;
using Engine;
using QvUtil;

/// <summary>The leader sweeps across the screen before arms strike.</summary>
public sealed class ArmsCutIn : ISafeDelete
{
    public const float DEF_X = 0, DEF_Y = -50, DEF_SCALE = .5f;

    const float MoveSeconds = .3f, HoldSeconds = .5f;
    const float EdgeX = 960, HoldX = -300;

    readonly ReplaceableObject r_spine_;
    readonly MasterChara.Items mst_;
    readonly Qv.AePlayer band_;

    public ArmsCutIn(CharaData leader, Qv.Atlas atlas)
    {
        mst_ = leader.Mst;
        band_ = Loader.AePlayer.LoadAsync(Id.Ae.BattleCutIn, atlas);
        r_spine_ = new() { InitFunc = SetUpFigure };
        r_spine_.LoadChara<SpineObject>(leader.HomePrefab);
    }

    public void Play(Action on_end)
    {
        var figure = r_spine_.Spine!.Trans;
        band_.PlayOnce();
        r_spine_.FadeIn(MoveSeconds);
        Place(-EdgeX);
        Tween.Sequence(this)
            .Then(-EdgeX, HoldX, MoveSeconds, Place)
            .Wait(HoldSeconds)
            .Call(() => r_spine_.FadeOut(MoveSeconds))
            .Then(HoldX, EdgeX, MoveSeconds, Place)
            .Call(on_end);

        void Place(float x) => figure.LocalPosition = figure.LocalPosition with { X = x };
    }

    public void Disp()
    {
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        band_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public void Delete()
    {
        Tween.Stop(this);
        r_spine_.ClearSpine(false);
        band_.SafeDelete();
    }

    void SetUpFigure(SpineObject figure)
    {
        figure.Trans.LocalScale = new(new Vector2(DEF_SCALE * mst_.arms_spine_scale), 1);
        figure.Trans.LocalPosition = new(DEF_X + mst_.arms_spine_offset_x, DEF_Y + mst_.arms_spine_offset_y, 0);
        SpineCamera.Instance.Set(figure.GameObj!, Qv.Layer.MAIN2_SPINE);
        figure.Visible = false;
        figure.SetAnimation("IDLE", true);
    }
}
