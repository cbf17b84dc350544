using System.Text;
using System.Threading;
using Engine;
using Game.Tests.Ui;
using Popup;
using Manager = Qvam.Loader;

namespace Game.Tests.Assets;

/// <summary>The download scene follows the bytes; one window serves all errors.</summary>
public sealed class FullInstallTests
{
    readonly AssetServer server = new();

    AssetHost Host()
    {
        for (var i = 0; i < 3; i++) server.Add(0, i, "item" + i, AssetServer.Bundle(new byte[(1 << 20) - 16]));
        var host = new AssetHost(server.Publish(), start: false);
        Qv.BinaryReader.LoadResource = name => Resources.Load<byte[]>(name);
        UserText.Init();
        World.Begin();
        Popup.System.Init();
        LoaderScreen.Init();
        ErrorMessage.Init();
        host.UseErrorMessage = true;
        Scenes.Register("FullInstall", () => new SceneObject("Scene").Add<FullInstall>());
        FullInstall.NextScene = "Next";
        return host.Start();
    }

    [Fact]
    public void AFullDiskIsCalledSo()
    {
        Assert.SkipUnless(File.Exists("/dev/full"), "needs a device that is always full");
        using var host = Host();
        File.Delete(host.DataFile);
        File.CreateSymbolicLink(host.DataFile, "/dev/full");
        Qvam.Installer.InstallAsync(0, 0);
        host.Until(() => Popup.System.Active);
        Assert.Equal(UserText.Get(Id.USER_TEXT.DISK_FULL), ((OneWindow)Popup.System.Current!).Text);
    }

    [Fact]
    public void AFileThatCannotBeWrittenIsCalledSo()
    {
        using var host = Host();
        File.Delete(host.DataFile);
        Directory.CreateDirectory(host.DataFile);
        Qvam.Installer.InstallAsync(0, 0);
        host.Until(() => Popup.System.Active);
        Assert.Equal(UserText.Get(Id.USER_TEXT.FILES_UNWRITABLE), ((OneWindow)Popup.System.Current!).Text);

        Directory.Delete(host.DataFile);
        host.Answer();
        host.Until(() => Qvam.Installer.Check(0, 0));
    }

    [Fact]
    public void ItInstallsEverythingAndGoesOn()
    {
        using var host = Host();
        using var gate = new SemaphoreSlim(1);
        server.Answer = (_, body) =>
        {
            gate.Wait();
            return body;
        };
        Qv.SceneManager.LoadScene("FullInstall");
        host.Until(() => Qvam.Installer.Check(0, 0));
        host.Step();
        Assert.True(Device.KeepsAwake);
        Assert.Equal("FullInstall", Scenes.Active);
        gate.Release(9);
        host.Until(() => Scenes.Active == "Next");
        Assert.True(Qvam.Installer.Installed);
        host.Until(() => !Device.KeepsAwake);
    }

    [Fact]
    public void OneWindowAndOneTapForAllErrors()
    {
        using var host = Host();
        server.Answer = (_, _) => null;
        Qv.SceneManager.LoadScene("FullInstall");
        host.Until(() => Popup.System.Active);
        Manager.SetError("another one");
        var window = (OneWindow)Popup.System.Current!;
        Assert.Equal((UserText.WEB_NORMAL_ERROR_TEXT, null), (window.Text, window.Next));
        server.Answer = (_, body) => body;
        host.Answer();
        host.Until(() => Scenes.Active == "Next");
    }

    [Fact]
    public void AWindowThatARestartDropsIsNotWaitedFor()
    {
        using var host = Host();
        for (var i = 0; i < 2; i++)
        {
            Manager.SetError("gone");
            Assert.True(Popup.System.Active);
            Popup.System.Restart();
            host.Step();
            Assert.False(Manager.Error);
        }
    }
}
