using Layers = AeId.MaterialIconSmallName160;

/// <summary>The arms of the collection book.</summary>
public sealed class LibraryArmsList : LibraryList
{
    protected override (Id.Ae Ae, Id.Atlas Atlas, int Picture) Cell => (Id.Ae.MaterialIconSmallName160, Id.Atlas.MaterialIcon, Layers.Material);

    protected override IEnumerable<int> All => MasterData.Arms.Values.OrderBy(row => row.sort_id).Select(row => row.id);

    protected override List<int> Owned => UserData.Library.ArmsIdList;

    protected override void Show(Qv.AePlayer cell, Qv.Atlas atlas, int id, string name)
    {
        IconUtil.SetArmsIcon(cell, atlas, id);
        if (name != null) cell[Layers.ItemName].String = name;
    }
}
