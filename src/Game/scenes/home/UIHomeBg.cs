using QvUtil;

/// <summary>
/// The room behind the home screens. Home itself is always drawn; the room of the shown screen fades in over it.
/// </summary>
public sealed class UIHomeBg : UIBase
{
    enum eState
    {
        None,
        Start,
        Main,
        ChangeStart,
        Fade,
        End,
    }

    /// <summary>Animation and atlas of a room.</summary>
    readonly record struct Info(Id.Ae AeId, Id.Atlas AtlasId);

    /// <summary>Seconds.</summary>
    const float FADE_TIME = .2f;

    static readonly Info chara_ = new(Id.Ae.CharacterTopBg, Id.Atlas.CharacterScene);
    static readonly Info foods_ = new(Id.Ae.CookingTopBg, Id.Atlas.CookingScene);
    static readonly Info arms_ = new(Id.Ae.ArmsTopBg, Id.Atlas.ArmsScene);
    static readonly Info common_ = new(Id.Ae.CommonBg, Id.Atlas.CommonBg);

    /// <summary>A screen without a room keeps the one that is shown.</summary>
    static readonly Dictionary<Home.SubScene, Info> scene_infos_ = new()
    {
        [Home.SubScene.Home] = new(Id.Ae.HomeBg, Id.Atlas.Home),
        [Home.SubScene.CharaList] = chara_,
        [Home.SubScene.CharaMix] = chara_,
        [Home.SubScene.CharaRankUp] = chara_,
        [Home.SubScene.CharaSkillUp] = chara_,
        [Home.SubScene.CharaSell] = chara_,
        [Home.SubScene.FoodsList] = foods_,
        [Home.SubScene.FoodsCreate] = foods_,
        [Home.SubScene.FoodsMix] = foods_,
        [Home.SubScene.FoodsSell] = foods_,
        [Home.SubScene.ArmsList] = arms_,
        [Home.SubScene.ArmsMix] = arms_,
        [Home.SubScene.ShopItems] = new(Id.Ae.ItemShopBg, Id.Atlas.ItemShop),
        [Home.SubScene.Warehouse] = new(Id.Ae.WarehouseBg, Id.Atlas.Warehouse),
        [Home.SubScene.Config] = common_,
        [Home.SubScene.TeamsTop] = new(Id.Ae.OrganizationBg, Id.Atlas.Organization),
        [Home.SubScene.Challenge] = new(Id.Ae.ChallengeBg, Id.Atlas.Challenge),
    };

    /// <summary>Two rooms over home: the newer one covers the older.</summary>
    readonly Qv.Atlas[] bg_atlas_ = new Qv.Atlas[2];
    readonly Qv.AePlayer[] bg_ae_ = new Qv.AePlayer[2];

    Qv.Task? task_;
    eState state_ = eState.Start;
    int disp_layer_ = 1;
    Id.Ae now_id_ = scene_infos_[Home.SubScene.Home].AeId;
    Home.SubScene now_scene_ = Home.SubScene.Home;
    AlphaFade fade_;

    /// <summary>The running fade leads back to home.</summary>
    bool end_flag_;

    /// <summary>A room is on its way.</summary>
    public bool IsChanging { get; private set; }

    Qv.AePlayer? Newer => bg_ae_[disp_layer_];

    Qv.AePlayer? Older => bg_ae_[1 - disp_layer_];

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.HomeBg, Id.Atlas.Home);
    }

    public override void DispIn()
    {
        if (Ready) base.DispIn();
    }

    public override void Delete()
    {
        base.Delete();
        task_?.Clear();
        task_ = null;
        bg_atlas_.SafeDelete();
        bg_ae_.SafeDelete();
        Array.Clear(bg_atlas_);
        Array.Clear(bg_ae_);
    }

    /// <summary>Fades to the room of a screen.</summary>
    public void Change(Home.SubScene next_scene)
    {
        if (next_scene == now_scene_ || !scene_infos_.TryGetValue(next_scene, out var next)) return;
        now_scene_ = next_scene;
        if (next.AeId == now_id_) return;
        now_id_ = next.AeId;
        end_flag_ = next.AeId == Id.Ae.HomeBg;
        if (end_flag_)
        {
            FadeOut(FADE_TIME);
            state_ = eState.Fade;
            return;
        }
        disp_layer_ = 1 - disp_layer_;
        // Rooms stay loaded as long as the scene: players go to and fro.
        bg_atlas_[disp_layer_] = Loader.Atlas.LoadAsync(next.AtlasId);
        Newer.SafeDelete();
        bg_ae_[disp_layer_] = Loader.AePlayer.LoadAsync(next.AeId, bg_atlas_[disp_layer_]);
        IsChanging = true;
        state_ = eState.ChangeStart;
    }

    public void FadeIn(float fade_time) => fade_ = new(1, fade_time);

    public void FadeOut(float fade_time) => fade_ = new(0, fade_time);

    public override void UpdateUI()
    {
        switch (state_)
        {
            case eState.Start when Ready:
                state_ = eState.None;
                break;
            case eState.ChangeStart when Newer!.Ready:
                Newer.Play();
                Newer.Alpha = 0;
                FadeIn(FADE_TIME);
                state_ = eState.Fade;
                break;
            case eState.Fade when FadeStep():
                IsChanging = false;
                Older?.Stop();
                state_ = end_flag_ ? eState.End : eState.None;
                break;
            case eState.End:
                bg_ae_.SafeDelete();
                Array.Clear(bg_ae_);
                state_ = eState.None;
                break;
        }
    }

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.BACK);
        ae_.Disp();
        if (Older is { Ready: true }) Older.Disp();
        if (Newer is { Ready: true }) Newer.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    protected override void OnCreate() => task_ = new(UpdateUI, Qv.Priority.USER_TOP_MENU);

    /// <summary>One step of the newer room; true at the end of the fade.</summary>
    bool FadeStep()
    {
        // A room that was left before it had come shows nothing.
        if (Newer is not { Active: true }) return true;
        Newer.Alpha = fade_.Step(Newer.Alpha);
        return fade_.Done;
    }
}
