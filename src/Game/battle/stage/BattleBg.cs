using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The landscape behind the board: three strips of one picture, a floor, and the overlay that darkens them during a
/// drag.
/// </summary>
public sealed class BattleBg : ISafeDelete
{
    public const float BG_W = 1920, BG_H = 540;

    /// <summary>Height of one strip in the square picture.</summary>
    public const float TEX_H_PER = BG_H / BG_W;

    /// <summary>
    /// How many copies of the picture stand side by side on a strip, so that a close-up never sees its end.
    /// </summary>
    public const float SCALE_X = 1.5f;

    const float GroundTilt = 50, GroundScale = 1.6f;

    /// <summary>Seconds in which the overlay comes and goes: the battle itself is paused meanwhile.</summary>
    const float DuskSeconds = .13f;

    static readonly Vector3 GroundPosition = new(0, -280, -340);

    /// <summary>
    /// The strips in the order in which the picture holds them, from the top. The speed is a share of the floor's
    /// speed.
    /// </summary>
    static readonly (Id.Prefab Template, float Speed)[] Strips =
        [(Id.Prefab.Bg_BgBack, 0), (Id.Prefab.Bg_BgMain, .5f), (Id.Prefab.Bg_BgFront, 1)];

    readonly Qv.Prefab[] strip_prefabs_ = [.. Strips.Select(strip => Loader.Prefab.LoadAsync(strip.Template))];
    readonly Qv.Prefab black_prefab_ = Loader.Prefab.LoadAsync(Id.Prefab.Effect_Board_Ef_Bo_Black);
    Qv.Prefab ground_prefab_;

    /// <summary>The landscape that is shown or being loaded, and the one that is shown.</summary>
    Qv.Atlas bg_atlas_, shown_atlas_;

    Qv.Task? task_;
    UVController[] strips_ = [];
    UVController? ground_;
    SceneObject black_;
    FadeObj dusk_;
    float darkness_;

    public BattleBg(BattleCore battle)
    {
        var row = MasterData.BattleBg[MasterData.Quest[battle.QuestId].bg];
        Load(row.bg, row.floor);
    }

    /// <summary>True until an exchange of the landscape has ended.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>How far the landscape has scrolled, in widths of its picture.</summary>
    public float MoveX { get; private set; }

    public bool Ready =>
        bg_atlas_.Ready
        && ground_prefab_.Ready
        && black_prefab_.Ready
        && Array.TrueForAll(strip_prefabs_, static strip => strip.Ready);

    public bool BlackVisible
    {
        set
        {
            Tween.Stop(this);
            Tween.Value(this, darkness_, value ? 1 : 0, DuskSeconds, Darken).InRealTime();
        }
    }

    public void Init()
    {
        strips_ = [.. strip_prefabs_.Select(MakeStrip)];
        black_ = black_prefab_.GetObject(false);
        black_.LocalScale = new(2 * Qv.Define.DISP_W, 2 * Qv.Define.DISP_H, 1);
        dusk_ = black_.Add<FadeObj>();
        dusk_.Init(true);
        Darken(0);
        Reset();
    }

    /// <summary>Shows the landscape that was loaded last, from its beginning.</summary>
    public void Reset()
    {
        ground_?.Object.Destroy();
        var ground = ground_prefab_.GetObject(false);
        ground.LocalPosition = GroundPosition;
        ground.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(GroundTilt));
        ground.LocalScale *= GroundScale;
        ground.SetSortingLayerAll("Back");
        ground_ = ground.Add<UVController>();

        bg_atlas_.Repeat = true;
        foreach (var strip in strips_) strip.SetAtlas(bg_atlas_);
        if (shown_atlas_ != bg_atlas_) shown_atlas_.SafeDelete();
        shown_atlas_ = bg_atlas_;
        Move(0);
    }

    public void Move(float x)
    {
        for (var i = 0; i < strips_.Length; i++)
            strips_[i].SetUv(x * Strips[i].Speed, 1 - (i + 1) * TEX_H_PER, SCALE_X, TEX_H_PER);
        ground_!.SetUv(x, 0, 1, 1);
        MoveX = x;
    }

    /// <summary>Loads another landscape. The old one stays until the new one is complete.</summary>
    public void Reload(Id.Atlas atlas, Id.Prefab ground)
    {
        Load(atlas, ground);
        task_ = new(WaitForReload, Qv.Priority.USER_SCENE_MAIN);
    }

    public void Delete()
    {
        Tween.Stop(this);
        task_?.Clear();
        if (shown_atlas_ != bg_atlas_) shown_atlas_.SafeDelete();
        bg_atlas_.SafeDelete();
    }

    void Darken(float darkness)
    {
        darkness_ = darkness;
        dusk_.Alpha = darkness;
        black_.Active = darkness > 0;
    }

    static UVController MakeStrip(Qv.Prefab template)
    {
        var strip = template.GetObject(false);
        strip.LocalPosition = new(0, BG_H / 2, 0);
        strip.LocalScale = new(BG_W * SCALE_X, BG_H, 1);
        return strip.Add<UVController>();
    }

    void Load(Id.Atlas atlas, Id.Prefab ground)
    {
        IsLoading = true;
        MoveX = 0;
        bg_atlas_ = Loader.Atlas.LoadAsync(atlas);
        ground_prefab_ = Loader.Prefab.LoadAsync(ground);
    }

    void WaitForReload()
    {
        if (!Ready) return;
        Reset();
        task_!.Clear();
        task_ = null;
        IsLoading = false;
    }
}
