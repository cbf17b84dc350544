using Engine;
using QvUtil;
using Bar = AeId.Download;
using Layers = AeId.Title;

// What the title shows.
public sealed partial class Title
{
    /// <summary>Seconds after which loading is worth a bar.</summary>
    const float Patience = .7f;

    static readonly Qv.ColorEx Dusk = new(0x9090A0FF);

    static readonly int[] pastButtons_ = [Layers.TakeOverButton, Layers.CacheButton];
    static readonly int[] barLayers_ =
    [
        Bar.bar_base, Bar.bar, Bar.bar_cover_c2, Bar.bar_cover_c, Bar.bar_cover_m, Bar.Comment, Bar.Count,
    ];

    Qv.Atlas title_atlas_, bar_atlas_;
    Qv.AePlayer title_ae_, bar_ae_;
    AeLayerGauge gauge_;
    Qv.Task? disp_task_;
    float loading_;

    protected override void OnDestroy()
    {
        disp_task_?.Clear();
        title_ae_.SafeDelete();
        bar_ae_.SafeDelete();
        title_atlas_.SafeDelete();
        bar_atlas_.SafeDelete();
    }

    void Load()
    {
        title_atlas_ = Loader.PkgAtlas.Load(Id.PkgAtlas.Title);
        title_ae_ = Loader.PkgAePlayer.Load(Id.PkgAe.Title, title_atlas_);
        bar_atlas_ = Loader.PkgAtlas.Load(Id.PkgAtlas.Download);
        bar_ae_ = Loader.PkgAePlayer.Load(Id.PkgAe.Download, bar_atlas_);
        UIInheritMenu.Instance.Atlas = title_atlas_;
        UIInheritMenu.Instance.Load();
        UIInheritCreate.Instance.Load();
        if (!UserData.IsUserExist)
        {
            uc_ = UserCreate.Create();
            uc_.Load(title_atlas_);
        }

        title_ae_.Play();
        title_ae_[Layers.AppliText].String = string.Format(UserText.Get(Id.USER_TEXT.TITLE_VER), Qv.Define.VERSION);
        ShowResourceVersion(SaveLoad.Data.ResVer);
        ReloadInheritId();
        foreach (var button in pastButtons_) title_ae_[button] = new AeLayerMonoEx(title_ae_[button]) { Shadow = Dusk };
        GreyOut();
        BarSetup();
        disp_task_ = new(Disp, Qv.Priority.QV_SCENE_MAIN);
    }

    void GreyOut()
    {
        foreach (var button in pastButtons_) ((AeLayerMonoEx)title_ae_[button]).IsMono = !HasPast;
    }

    void ShowResourceVersion(string version) =>
        title_ae_[Layers.ResourceText].String = string.Format(UserText.Get(Id.USER_TEXT.TITLE_RES_VER), version);

    void ReloadInheritId()
    {
        title_ae_[Layers.UserIDText].String = Line(Id.USER_TEXT.TITLE_USER_ID_DISP, "TavelinId");
        title_ae_[Layers.TakeOverIDText].String = Line(Id.USER_TEXT.TITLE_INHERIT_ID_DISP, "InheritId");

        static string Line(Id.USER_TEXT text, string key) =>
            string.Format(
                UserText.Get(text),
                Preferences.Get(key) is { Length: > 0 } id
                    ? id
                    : UserText.Get(Id.USER_TEXT.TITLE_INHERIT_ID_UNDEFINED));
    }

    void BarSetup()
    {
        for (var i = 0; i < bar_ae_.Length; i++) bar_ae_[i].Visible = barLayers_.Contains(i);
        bar_ae_[Bar.bar] = gauge_ = new(bar_ae_[Bar.bar]);
        bar_ae_[Bar.Comment].String = UserText.START_UP_BAR;
        // Above the sign of a running connection.
        bar_ae_.Y = 110;
    }

    /// <summary>Also while the loads run and the scene stands still.</summary>
    void Disp()
    {
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        title_ae_.Disp();
        loading_ = bar_ae_.Active ? loading_ + Time.UnscaledDelta : 0;
        gauge_.Rate = UserEntry.Progress / 100f;
        if (loading_ > Patience) bar_ae_.Disp();
    }
}
