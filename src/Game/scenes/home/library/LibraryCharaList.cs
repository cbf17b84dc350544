using QvUtil;
using Layers = AeId.CharacterIcon160;
using Parts = AtlasId.CharacterIcon;

/// <summary>The characters of the collection book.</summary>
public sealed class LibraryCharaList : LibraryList
{
    /// <summary>By element, from red on.</summary>
    static readonly int[] frames = [Parts.Frame0Red, Parts.Frame0Blue, Parts.Frame0Green, Parts.Frame0White, Parts.Frame0Black];

    protected override (Id.Ae Ae, Id.Atlas Atlas, int Picture) Cell => (Id.Ae.CharacterIcon160, Id.Atlas.CharacterIcon, Layers.Chara);

    protected override IEnumerable<int> All => MasterData.Chara.Values.OrderBy(row => row.sort_id).Select(row => row.id);

    protected override List<int> Owned => UserData.Library.CharaIdList;

    protected override void Show(Qv.AePlayer cell, Qv.Atlas atlas, int id, string name)
    {
        cell.VisibleReset(false, false);
        if (!cell.Active) cell.Play();
        var row = MasterData.Chara[id];
        Show(cell[Layers.Plate], atlas[Parts.PlateBlank]);
        Show(cell[Layers.Frame], atlas[name == null ? frames[(int)row.element - 1] : Parts.Frame0Blank]);
        cell[Layers.ParameterText].Visible = true;
        cell[Layers.ParameterText].String = name ?? row.name;
        IconUtil.IconTaskSet(cell[Layers.Chara], Loader.Atlas.LoadAsync(ResourcePath.CharaIcon(id, 1)));
    }

    static void Show(Qv.AeLayer layer, Qv.Atlas.Texture sprite) => (layer.Visible, layer.Texture) = (true, sprite);
}
