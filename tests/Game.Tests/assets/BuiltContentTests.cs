/*
 * Tests the output of the content builder together with the game code and master data that refer
 * to it. The first test installs and loads every active item through a server with the built
 * files. The second compares the ids in the source text with those that ids.txt marks as "later".
 * The third looks up a picture or figure for table rows and needs only the manager's item list, so
 * it installs nothing. The alias Manager stands for Qvam.Loader, since the game has a global
 * Loader as well.
 */
using Engine;
using Qvam;
using Manager = Qvam.Loader;
using Regex = System.Text.RegularExpressions.Regex;

namespace Game.Tests.Assets;

/// <summary>Everything that the content builder has made, through the manager and into the game's own objects.</summary>
public sealed class BuiltContentTests
{
    static string Folder => Path.Combine(Path.GetDirectoryName(Resources.Root)!, "server");

    [Fact]
    public void EveryBuiltItemInstallsAndLoads()
    {
        using var host = new AssetHost(AssetServer.Built());
        host.InstallAll();
        var all = Enumerable.Range(0, Manager.GroupCount).SelectMany(Manager.GetItems).Where(item => item.Active).ToArray();
        // Atlases come first because the players are given them when they load.
        var atlases = Of(Group.Atlas, item => global::Loader.Atlas.LoadAsync((Id.Atlas)item.id));
        var players = Of(Group.Ae, item => global::Loader.AePlayer.LoadAsync((Id.Ae)item.id, atlases));
        var templates = Of(Group.Prefab, item => Manager.LoadAsync((Id.Prefab)item.id));
        var sounds = Of(Group.Se, item => Manager.LoadAsync((Id.Se)item.id))
            .Concat(Of(Group.Bgm, item => Manager.LoadAsync((Id.Bgm)item.id)))
            .ToArray();
        // Templates and sounds are requested from the manager directly, so they are polled one by
        // one beside the state of Loader.System.
        host.Until(() => !global::Loader.System.Loading
            && templates.All(template => !template.Loading)
            && sounds.All(sound => !sound.Loading), 3000);
        // Checked before the assets, so that a loading error is reported with its own text.
        Assert.Empty(host.Errors);
        Assert.True(atlases.All(atlas => atlas.Ready) && players.All(player => player.Ready));
        Assert.All(templates, template => Assert.NotNull(template.Instantiate()));
        Assert.All(sounds, sound => Assert.True(sound.Asset!.Length > 0));

        // The collection expression runs the query at once. Left lazy, it would start new loads
        // each time the result was enumerated.
        T[] Of<T>(int group, Func<Item, T> load) => [.. all.Where(item => item.grp == group).Select(load)];
    }

    [Fact]
    public void TheCodeAsksForNothingThatIsNotMade()
    {
        var root = Path.Combine(Resources.Root, "../../..");
        var group = "";
        var unmade = new List<string>();
        foreach (var words in File.ReadLines(Path.Combine(root, "content/ids.txt")).Select(line => line.Split(' ')))
        {
            // A heading applies to all lines up to the next one. After "group Atlas", a line "7
            // Home/Icon later" becomes Id.Atlas.Home_Icon.
            if (words is ["group", var heading]) group = heading;
            else if (words is [_, var name, "later"]) unmade.Add($"Id.{group}.{name.Replace('/', '_')}");
        }

        // This is a search in plain text, so an id in a comment counts as well. The comparison
        // below is exact: it fails for a further unmade id, and also once the expected one is no
        // longer named.
        var named = Directory.EnumerateFiles(Path.Combine(root, "src/Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(path => Regex.Matches(File.ReadAllText(path), @"\bId\.\w+\.\w+"))
            .Select(match => match.Value);

        // This one is a template in code, which no step of the builder makes.
        Assert.Equal(["Id.PkgPrefab.RippleCamera"], unmade.Intersect(named));
    }

    [Fact]
    public void EveryRowOfTheTablesHasItsPictureOrFigure()
    {
        using var host = new AssetHost(AssetServer.Built());
        var tables = Directory.GetFiles(Path.Combine(Folder, "MasterData"), "*.bin", SearchOption.AllDirectories);
        // Fills the static tables that the loops below go through. Single throws unless there is
        // exactly one table file.
        MasterData.Build(MasterData.Unpack(File.ReadAllBytes(tables.Single())));
        var missing = new List<string>();
        foreach (var row in MasterData.Chara.Values)
        {
            // The manager's lookups give a negative id for a name that it does not know.
            Find(Manager.GetPrefabId(ResourcePath.CharaToHomePrefab(row.id, 1)) >= 0, "home figure of character", row.id);
            Find(Manager.GetPrefabId(ResourcePath.CharaToBoardPrefab(row.id, 1)) >= 0, "board figure of character", row.id);
            // For these two pictures the test is whether the path carries the row's own id.
            Find(ResourcePath.CharaIcon(row.id, 1).Contains($"{row.id}"), "icon of character", row.id);
            Find(ResourcePath.CharaStatusTex(row.id, 1).Contains($"{row.id}"), "status picture of character", row.id);
        }
        foreach (var row in MasterData.Enemy.Values) Find(ResourcePath.EnemyToBoardPrefab(row.id) != null, "figure of enemy", row.id);
        // Id 0 is looked up on its own, apart from the rows.
        Find(Manager.GetAtlasId(ResourcePath.CharaStatusTex(0, 1)) >= 0, "status picture of character", 0);
        Icons(MasterData.Item, ResourcePath.ItemTexPath);
        Icons(MasterData.Foods, ResourcePath.FoodsIcon);
        Icons(MasterData.Card, ResourcePath.CardIcon);
        Icons(MasterData.Region, ResourcePath.FieldAreaIcon);
        Icons(MasterData.BuildingParts, ResourcePath.BuildingPartsTexPath);
        Icons(MasterData.Material, ResourcePath.MaterialTexPath);
        Icons(MasterData.Sake, ResourcePath.SakeTexPath);
        Icons(MasterData.RangeType, ResourcePath.RangeTexPath);
        Icons(MasterData.Arms, ResourcePath.ArmsIcon);
        Assert.Empty(missing);

        // The caller supplies the rule from row id to atlas id; an icon counts as found when the
        // manager has a path for it.
        void Icons<T>(MasterBase<T> table, Func<int, Id.Atlas> icon) where T : class, IMasterItem
        {
            foreach (var row in table.Values)
                Find(Manager.GetPath(icon(row.MasterId)) != null, "icon in " + table.GetType().Name, row.MasterId);
        }

        // Collects instead of asserting, so one run lists everything that is missing.
        void Find(bool found, string what, int id)
        {
            if (!found) missing.Add($"{what} {id}");
        }
    }
}
