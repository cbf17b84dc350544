/// <summary>The arms of the collection book.</summary>
public sealed class LibraryArmsList : LibraryList
{
    protected override Id.ITEM_TYPES Kind => Id.ITEM_TYPES.ARMS;

    protected override IEnumerable<int> All => MasterData.Arms.Values.OrderBy(row => row.sort_id).Select(row => row.id);

    protected override List<int> Owned => UserData.Library.ArmsIdList;

    protected override void Show(Qv.AePlayer cell, Qv.Atlas atlas, int id) => IconUtil.SetArmsIcon(cell, atlas, id);
}
