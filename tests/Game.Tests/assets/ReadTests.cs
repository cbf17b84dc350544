using Formats;
using Qvam;
using Manager = Qvam.Loader;

namespace Game.Tests.Assets;

/// <summary>Items are checked when they are read, shared while a scene lasts, and become what they hold.</summary>
public sealed class ReadTests
{
    readonly AssetServer server = new();

    AssetHost Host()
    {
        server.Publish();
        return new(server);
    }

    [Fact]
    public void ADamagedByteIsFoundAndFetchedAgain()
    {
        server.Add(0, 0, "a", "apple").Add(0, 1, "b", "beer");
        using var host = Host().InstallAll();
        using (var file = new FileStream(host.DataFile, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite))
        {
            file.Position = 12;
            file.WriteByte(255);
        }
        Assert.Equal(("apple", "beer"), (host.Text(0, 0), host.Text(0, 1)));
        Assert.Equal("a b a", host.Fetched);
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void AnItemThatArrivesDamagedIsAnError()
    {
        server.Add(0, 0, "a", "apple");
        using var host = Host();
        server.Answer = (_, body) => new byte[body.Length];
        var bytes = Qvam.AssetBundle.Bytes.Create(0, 0);
        Assert.Equal("data error (a)", host.Error());
        Assert.True(bytes.Loading);
        server.Answer = (_, body) => body;
        host.Retry().Until(() => !bytes.Loading);
        Assert.Equal("apple"u8.ToArray(), bytes.Asset);
    }

    [Fact]
    public void MoreRequestsThanReadersAllCome()
    {
        for (var i = 0; i < 100; i++) server.Add(3, i, "item" + i, "contents of " + i);
        using var host = Host();
        var requests = Enumerable.Range(0, 100).Select(i => Qvam.AssetBundle.Text.Create(3, i)).ToArray();
        host.Until(() => requests.All(request => !request.Loading));
        Assert.All(requests, (request, i) => Assert.Equal("contents of " + i, request.Asset));
    }

    [Fact]
    public void ASoundThatWasLoadingWhenTheManagerEndedKeepsNobodyWaiting()
    {
        server.Add(0, 0, "a", "apple");
        using var host = Host();
        var sound = Qvam.AssetBundle.AudioClip.Create(0, 0);
        Assert.True(sound.Loading);
        host.Kill();
        Assert.Equal((false, null), (sound.Loading, sound.Asset));
        sound.Release();
    }

    [Fact]
    public void ARequestIsSharedUntilTheSceneChanges()
    {
        server.Add(0, 0, "a", "apple").Add(0, 1, "b", "beer");
        using var host = Host();
        var first = Manager.LoadAsync((Id.Ae)0);
        host.Until(() => !first.Loading);
        Assert.Same(first, Manager.LoadAsync((Id.Ae)0));
        var pending = Manager.LoadAsync((Id.Ae)1);
        Engine.Scenes.Load("Next");
        Assert.NotSame(first, Manager.LoadAsync((Id.Ae)0));
        Assert.Same(pending, Manager.LoadAsync((Id.Ae)1));
    }

    [Fact]
    public void ASoundLivesAsLongAsItsUsers()
    {
        server.Add(5, 0, "se",
            AssetServer.Bundle(File.ReadAllBytes(Path.Combine(Engine.Resources.Root, "PkgSe/SE002_sys_decide.ogg")), BundleKind.Sound));
        using var host = Host();
        var clip = Manager.LoadAsync((Id.Se)0);
        Assert.Same(clip, Manager.LoadAsync((Id.Se)0));
        host.Until(() => !clip.Loading);
        Assert.True(clip.Asset!.Ready && clip.Asset.Length > 0);
        clip.Release();
        Engine.Scenes.Load("Next");
        Assert.Same(clip, Manager.LoadAsync((Id.Se)0));
        clip.Release();
        clip.Release();
        Assert.NotSame(clip, Manager.LoadAsync((Id.Se)0));
    }

    [Fact]
    public void WhatIsOfAnotherKindOrMissingIsNull()
    {
        server.Add(4, 0, "text", "no template").Add(4, 1, "broken", AssetServer.Bundle([1, 2, 3], BundleKind.Template));
        server.Add(4, 2, "effect",
            AssetServer.Bundle(
                new TemplateFile { Parts = [new() { Name = "Touch", Kind = TemplateFile.PartKind.Touch, Width = 9 }] }.Write(),
                BundleKind.Template));
        using var host = Host();
        var requests = new[] { 0, 1, 2, 3, -1 }.Select(id => Manager.LoadAsync((Id.Prefab)id)).ToArray();
        host.Until(() => requests.All(request => !request.Loading));
        Assert.Equal([true, true, false, true, true], requests.Select(request => request.Asset == null));
        Assert.Equal(9, requests[2].Instantiate().Find("Touch")!.Get<Engine.BoxCollider>()!.Size.X);
    }
}
