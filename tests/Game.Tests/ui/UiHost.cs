using System.Runtime.CompilerServices;
using Engine;
using Game.Tests.Assets;
using Game.Tests.Data;

namespace Game.Tests.Ui;

/// <summary>
/// All that screens stand on: windows, dialogs, sound, figures and the content that the builder made. No scene and no
/// account.
/// </summary>
sealed class UiHost : AssetHost
{
    public UiHost([CallerMemberName] string test = "") : base(AssetServer.Built(), test: test)
    {
        foreach (var (layer, depth) in new[] { (Qv.Layer.MAIN2, 60), (Qv.Layer.MAIN3, 70), (Qv.Layer.TOP, 80) })
            Qv.Graphic.CreateLayer(layer, depth, ClearFlags.Nothing, true);
        Rng.Seed(1);
        UserText.Init();
        PkgConstants.Init();
        Popup.System.Init();
        GameDialog.Init();
        SpinePool.Init();
        TouchEffect.Create();
        TouchEffect.CreateRippleEffect();
        LoaderScreen.Init();
        Sound.System.Create(8, 8);
        MasterData.Build(MasterData.Unpack(ContentTests.MasterDataFile()));
        UserData.Init();
        Until(() => Sound.System.Active);
    }

    /// <summary>Draws in every frame from now on, before the windows and dialogs.</summary>
    public UiHost Draw(Action draw)
    {
        Qv.Task.Create(() => draw(), Qv.Priority.USER_SCENE_MAIN);
        return this;
    }

    /// <summary>Shows the brewery at dusk behind all that comes.</summary>
    public void Background(Id.Ae ae = Id.Ae.HomeBg, Id.Atlas atlas = Id.Atlas.Home)
    {
        var player = global::Loader.AePlayer.LoadAsync(ae, global::Loader.Atlas.LoadAsync(atlas));
        Until(() => player.Ready, 3000);
        player.Play();
        Draw(() =>
        {
            Qv.Graphic.SetLayer(Qv.Layer.BACK);
            player.Disp();
            Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        });
    }

    /// <summary>
    /// Steps on, saves a picture of the screen beside the test program, and compares it with the one that is kept.
    /// </summary>
    public void Keep(string name, int steps = 0)
    {
        Step(steps);
        var picture = TakePicture();
        picture.Save(Path.Combine(AppContext.BaseDirectory, "pictures", name + ".png"));
        KeptPicture.Check(name, picture);
    }

    /// <summary>Whatever loads is there in the next step, so that a picture shows the same on a busy machine.</summary>
    protected override void BeforeStep()
    {
        Engine.Background.WaitForWork(Hang);
        Engine.Background.WaitForDownloads(Hang);
    }

    protected override void End()
    {
        Sound.System.Delete();
        LoaderScreen.OnDestroy();
        TouchEffect.OnDestroy();
        SpinePool.OnDestroy();
        GameDialog.OnDestroy();
        Popup.System.OnDestroy();
        base.End();
    }
}
