using QvUtil;
using Layers = AeId.MaterialIconSmallName160;
using Parts = AtlasId.CharacterIcon;

/// <summary>The characters of the collection book, in frames of their element.</summary>
public sealed class LibraryCharaList : LibraryList
{
    /// <summary>By element, from red on.</summary>
    static readonly int[] frames_ =
    [
        Parts.Frame0Red, Parts.Frame0Blue, Parts.Frame0Green, Parts.Frame0White, Parts.Frame0Black,
    ];

    Qv.Atlas parts_;

    public override bool Ready => base.Ready && parts_.Ready;

    protected override Id.ITEM_TYPES Kind => Id.ITEM_TYPES.CHARACTER;

    protected override IEnumerable<int> All =>
        MasterData.Chara.Values.OrderBy(row => row.sort_id).Select(row => row.id);

    protected override List<int> Owned => UserData.Library.CharaIdList;

    public override void Load()
    {
        parts_ = Loader.Atlas.LoadAsync(Id.Atlas.CharacterIcon);
        base.Load();
    }

    protected override void Show(Qv.AePlayer cell, Qv.Atlas atlas, int id)
    {
        cell.VisibleReset(false, false);
        if (!cell.Active) cell.Play();
        foreach (var layer in new[] { Layers.Plate, Layers.Frame, Layers.BlackPlate, Layers.ItemName })
            cell[layer].Visible = true;
        var row = MasterData.Chara[id];
        cell[Layers.Plate].Texture = parts_[Parts.PlateBlank];
        cell[Layers.Frame].Texture = parts_[frames_[(int)row.element - 1]];
        cell[Layers.ItemName].String = row.name;
        IconUtil.IconTaskSet(cell[Layers.Material], ResourcePath.CharaIcon(id, 1));
    }
}
