using System.Text;
using Formats;
using Game.Tests.Framework;
using Qvam;
using Manager = Qvam.Loader;

namespace Game.Tests.Assets;

/// <summary>What screens rely on: objects at once, filled later, and one flag that tells when.</summary>
public sealed class LoaderTests
{
    readonly AssetServer server = new();

    AssetHost Host()
    {
        for (var i = 0; i < 3; i++) server.Add(Group.Atlas, i, "Atlas" + i, AssetServer.Bundle(Atlas("sprite" + i)));
        server.Add(Group.Ae, 0, "Menu",
            AssetServer.Bundle(Ae.File(9, Ae.Box("Layer", AnimationLayerKind.Sprite, "sprite2", 0, 0, 9, 9)).Write()));
        server.Add(Group.Bytes, 0, "Script", "talk");
        server.Add(Group.Prefab, 0, "Effect", AssetServer.Bundle(new TemplateFile().Write(), BundleKind.Template));
        return new AssetHost(server.Publish());
    }

    static byte[] Atlas(string sprite) =>
        new AtlasFile { Width = 1, Height = 1, Pixels = new byte[4], Sprites = [new(sprite, 1, 1, 0, 0, 1, 1, 0, 0, 1, 1)] }.Write();

    [Fact]
    public void APlayerWaitsForAllItsAtlases()
    {
        using var host = Host();
        server.Answer = (path, body) => path.Contains("Atlas2") ? null : body;
        var atlases = Enumerable.Range(0, 3).Select(i => global::Loader.Atlas.LoadAsync((Id.Atlas)i)).ToArray();
        var player = global::Loader.AePlayer.LoadAsync("Menu", atlases);
        Assert.True(global::Loader.System.Loading);
        host.Error();
        host.Until(() => atlases[0].Ready && atlases[1].Ready).Step(5);
        Assert.False(atlases[2].Ready || player.Ready);
        server.Answer = (_, body) => body;
        host.Retry().Until(() => player.Ready);
        Assert.NotNull(player["Layer"].Texture);
        host.Until(() => !global::Loader.System.Loading);
    }

    [Fact]
    public void LoadingEndsInTheFrameAfterTheLastLoad()
    {
        using var host = Host();
        var seen = new List<(bool Ready, bool Loading)>();
        var script = global::Loader.Bytes.LoadAsync("Script");
        Qv.Task.Create(() => seen.Add((script.Ready, global::Loader.System.Loading)), Qv.Priority.USER_SCREEN_UPDATE);
        host.Until(() => seen.Count > 0 && !seen[^1].Loading);
        Assert.DoesNotContain((true, true), seen);
        Assert.Equal("talk", Encoding.UTF8.GetString(script.Data));
    }

    [Fact]
    public void AtlasesAndTemplatesAreSharedWithinAScene()
    {
        using var host = Host();
        var atlas = global::Loader.Atlas.LoadAsync("Atlas0");
        var effect = global::Loader.Prefab.LoadAsync("Effect");
        Assert.Same(atlas, global::Loader.Atlas.LoadAsync(0));
        Assert.Same(effect, global::Loader.Prefab.LoadAsync(0));
        host.Until(() => effect.Ready);
        var idle = effect.GetObject(true);
        effect.ReturnObject(idle);
        var pending = global::Loader.Atlas.LoadAsync("Atlas1");
        Engine.Scenes.Load("Next");
        host.Step();
        Assert.True(idle.Destroyed);
        Assert.NotSame(atlas, global::Loader.Atlas.LoadAsync("Atlas0"));
        Assert.NotSame(effect, global::Loader.Prefab.LoadAsync("Effect"));
        host.Until(() => pending.Ready);
    }

    /// <summary>Screens delete their atlas when they close, and open again.</summary>
    [Fact]
    public void ASharedAtlasGoesWithItsLastHolder()
    {
        using var host = Host();
        var mine = global::Loader.Atlas.LoadAsync("Atlas0");
        var yours = global::Loader.Atlas.LoadAsync("Atlas0");
        host.Until(() => mine.Ready);
        mine.Delete();
        Assert.NotNull(yours[0].Tex);
        yours.Delete();
        Assert.Null(yours[0].Tex);
        var again = global::Loader.Atlas.LoadAsync("Atlas0");
        host.Until(() => again.Ready);
        Assert.NotNull(again[0].Tex);
    }

    [Fact]
    public void UnknownNamesEndReadyAndEmpty()
    {
        using var host = Host();
        var atlas = global::Loader.Atlas.LoadAsync("None");
        var player = global::Loader.AePlayer.LoadAsync("None", atlas);
        var effect = global::Loader.Prefab.LoadAsync((Id.Prefab)99);
        host.Until(() => !global::Loader.System.Loading);
        player.Play();
        player.Disp();
        Assert.True(atlas.Ready && atlas[0] != null && effect.GetObject(false) != null);
        Assert.Contains(host.LastLines, line => line.Contains("None"));
    }

    [Fact]
    public void AnAtlasThatCannotBeReadIsFetchedAgain()
    {
        server.Add(Group.Atlas, 3, "Broken", "no atlas at all");
        using var host = Host();
        var atlas = global::Loader.Atlas.LoadAsync("Broken");
        Assert.Equal("data error (Broken)", host.Error());
        Assert.False(Manager.CheckInstalled((Id.Atlas)3));
        host.Retry().Until(() => Manager.Error);
        Assert.Equal("Broken Broken", host.Fetched);
        Assert.True(global::Loader.System.Loading && !atlas.Ready);
    }

    [Fact]
    public void PackagedAssetsAreThereAtOnceOrSoon()
    {
        using var host = Host();
        var atlas = global::Loader.PkgAtlas.Load(Id.PkgAtlas.SysWindow);
        var now = global::Loader.PkgAePlayer.Load(Id.PkgAe.SysWindow_01, atlas);
        var soon = global::Loader.PkgAePlayer.LoadAsync(Id.PkgAe.SysWindow_01, global::Loader.PkgAtlas.LoadAsync(Id.PkgAtlas.SysWindow));
        Assert.True(now.Ready && !now.Active && !soon.Ready);
        host.Until(() => soon.Ready);
        Assert.Equal("PkgAe/SysWindow_01", Manager.GetPath(Id.PkgAe.SysWindow_01));
        Assert.NotNull(Manager.Load(Id.PkgPrefab.ef_Co_Ripple)!.Create().GetInChildren<Engine.Particles>());
    }
}
