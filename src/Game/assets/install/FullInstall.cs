using QvUtil;
using Layers = AeId.Download;

/// <summary>
/// Downloads everything that is missing, behind a bar and a moving picture, and goes on to <see cref="NextScene"/>.
/// </summary>
public class FullInstall : Qv.BaseScene
{
    enum State
    {
        None,
        Start,
        Load,
        Download,
        SeInit,
        End,
    }

    const float Cover = .5f, Megabyte = 1 << 20, Least = .01f;

    static readonly int[] shown_ =
    [
        Layers.bar_base, Layers.bar, Layers.bar_cover_c2, Layers.bar_cover_c, Layers.bar_cover_m, Layers.Comment,
        Layers.Count,
    ];

    State state_ = State.Start;
    Qv.Atlas bar_atlas_, atlas_;
    Qv.AePlayer bar_ae_, ae_;
    Qvam.Downloader dl_;
    AeLayerGauge gauge_;

    /// <summary>What was missing when the download began, and its bytes.</summary>
    Qvam.Item[] missing_ = [];
    long install_size_;

    public static string NextScene { get; set; }

    public bool Ready => bar_atlas_.Ready && bar_ae_.Ready && atlas_.Ready && ae_.Ready;

    public override void UpdateMain()
    {
        Engine.Device.StayAwake();
        switch (state_)
        {
            case State.Start:
                StartLoad();
                break;
            case State.Load when Ready:
                StartDownload();
                break;
            case State.Download:
                UpdateBar();
                break;
            case State.SeInit when !Sound.Se.Loading:
                LoaderScreen.Out(LoaderScreen.Mode.Fade, Cover);
                state_ = State.End;
                break;
            case State.End when !LoaderScreen.IsBusy:
                GameManager.LoadScene(NextScene);
                state_ = State.None;
                break;
        }
        if (ae_ is { Ready: true }) ae_.Disp();
        if (bar_ae_ is { Ready: true }) bar_ae_.Disp();
    }

    protected override void OnDestroy()
    {
        bar_ae_.SafeDelete();
        ae_.SafeDelete();
        bar_atlas_.SafeDelete();
        atlas_.SafeDelete();
        base.OnDestroy();
    }

    void StartLoad()
    {
        if (Qvam.Installer.Installed)
        {
            state_ = State.End;
            return;
        }
        Sound.Bgm.Play(Id.PkgBgm.OP_1cho_INST2MIX_20180901, 1, true, 0, Cover);
        bar_atlas_ = Loader.PkgAtlas.LoadAsync(Id.PkgAtlas.Download);
        bar_ae_ = Loader.PkgAePlayer.LoadAsync(Id.PkgAe.Download, bar_atlas_);
        atlas_ = Loader.PkgAtlas.LoadAsync(Id.PkgAtlas.DownloadPV);
        ae_ = Loader.PkgAePlayer.LoadAsync(Id.PkgAe.DownloadPV, atlas_);
        state_ = State.Load;
    }

    void StartDownload()
    {
        missing_ = [.. Enumerable.Range(0, Qvam.Loader.GroupCount)
            .SelectMany(Qvam.Loader.GetItems)
            .Where(item => item.Active && !Qvam.Installer.Check(item.index))];
        install_size_ = Math.Max(1, missing_.Sum(item => (long)item.size));
        dl_ = Qvam.Downloader.Create();
        BarSetup();
        ae_.Play();
        bar_ae_.Play();
        LoaderScreen.In(LoaderScreen.Mode.None, Cover);
        dl_.Start();
        state_ = State.Download;
    }

    void BarSetup()
    {
        for (var i = 0; i < bar_ae_.Length; i++) bar_ae_[i].Visible = shown_.Contains(i);
        bar_ae_[Layers.bar] = gauge_ = new(bar_ae_[Layers.bar]);
        bar_ae_[Layers.Comment].String = UserText.FULLINSTALL_LOADING;
        bar_ae_[Layers.Count].String = string.Format(
            MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_FRACTION], dl_.Pos, dl_.Count);
    }

    /// <summary>Follows what has really been written.</summary>
    void UpdateBar()
    {
        var size = dl_.Done
            ? install_size_
            : missing_.Sum(item => Qvam.Installer.Check(item.index) ? (long)item.size : 0);
        bar_ae_[Layers.Count].String = string.Format(
            UserText.Get(Id.USER_TEXT.FULLINSTALL_SIZE), $"{Megabytes(size):F2}", $"{Megabytes(install_size_):F2}");
        gauge_.Rate = size / (float)install_size_;
        if (!dl_.Done) return;
        Sound.Se.LoadAssetBundle();
        state_ = State.SeInit;
    }

    static float Megabytes(long bytes) => Math.Max(bytes / Megabyte, Least);
}
