using Network;

/// <summary>
/// The collection book: everything ever owned, by master id. Ask <see cref="CheckNew"/> before a record is applied:
/// after that nothing is new.
/// </summary>
public sealed class LibraryData
{
    public List<int> CharaIdList { get; } = [];
    public List<int> ArmsIdList { get; } = [];
    public List<int> MaterialIdList { get; } = [];

    /// <summary>Kinds without a page in the book are ignored.</summary>
    public void AddData(int type, int id)
    {
        if (CheckNew(type, id)) ListOf(type)!.Add(id);
    }

    public bool CheckNew(int type, int id) => ListOf(type)?.Contains(id) == false;

    public void SetData(ApiUserLibraryList.ResultData? record)
    {
        if (record == null) return;
        foreach (var id in record.charas ?? []) AddData((int)Id.ITEM_TYPES.CHARACTER, id);
        foreach (var id in record.arms ?? []) AddData((int)Id.ITEM_TYPES.ARMS, id);
        foreach (var id in record.materials ?? []) AddData((int)Id.ITEM_TYPES.MATERIAL, id);
    }

    List<int>? ListOf(int type) => (Id.ITEM_TYPES)type switch
    {
        Id.ITEM_TYPES.CHARACTER => CharaIdList,
        Id.ITEM_TYPES.ARMS => ArmsIdList,
        Id.ITEM_TYPES.MATERIAL => MaterialIdList,
        _ => null,
    };
}
