using Engine;
using Qvam;
using Manager = Qvam.Loader;

namespace Game.Tests.Assets;

/// <summary>Everything that the content builder has made, through the manager and into the game's own objects.</summary>
public sealed class BuiltContentTests
{
    [Fact]
    public void EveryBuiltItemInstallsAndLoads()
    {
        var folder = Path.Combine(Path.GetDirectoryName(Resources.Root), "server/Resource", Formats.ResourceFolder.Version, "Android");
        var server = new AssetServer { Answer = (path, _) => File.Exists(Path.Combine(folder, path)) ? File.ReadAllBytes(Path.Combine(folder, path)) : null };
        using var host = new AssetHost(server);
        host.InstallAll();
        var all = Enumerable.Range(0, Manager.GroupCount).SelectMany(Manager.GetItems).Where(item => item.Active).ToArray();
        var atlases = Of(Group.Atlas, item => global::Loader.Atlas.LoadAsync((Id.Atlas)item.id));
        var players = Of(Group.Ae, item => global::Loader.AePlayer.LoadAsync((Id.Ae)item.id, atlases));
        var templates = Of(Group.Prefab, item => Manager.LoadAsync((Id.Prefab)item.id));
        var sounds = Of(Group.Se, item => Manager.LoadAsync((Id.Se)item.id)).Concat(Of(Group.Bgm, item => Manager.LoadAsync((Id.Bgm)item.id))).ToArray();
        host.Until(() => !global::Loader.System.Loading && templates.All(template => !template.Loading) && sounds.All(sound => !sound.Loading), 3000);
        Assert.Empty(host.Errors);
        Assert.True(atlases.All(atlas => atlas.Ready) && players.All(player => player.Ready));
        Assert.All(templates, template => Assert.NotNull(template.Instantiate()));
        Assert.All(sounds, sound => Assert.True(sound.Asset.Length > 0));

        T[] Of<T>(int group, Func<Item, T> load) => [.. all.Where(item => item.grp == group).Select(load)];
    }
}
