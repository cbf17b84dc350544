/// <summary>
/// How things of one kind are filtered and sorted: by the number that gives them their place, by the values of their
/// sort keys, and by a test for a filter's bits.
/// </summary>
internal sealed class ListOrder<T>(
    Func<T, int> sortId, Dictionary<SortUtil.eSortType, Func<T, double>> keys, Func<T, int, bool>? passes = null)
{
    /// <summary>
    /// A list of its own. Things that are equal stay in their order; a key that the kind doesn't know sorts nothing.
    /// </summary>
    public List<T> Sort(IEnumerable<T> things, SortUtil.SortData data)
    {
        if (data.Filter != 0 && passes != null) things = things.Where(thing => passes(thing, data.Filter));
        var descending = data.OrderType == SortUtil.eOrderType.Descending;
        // The number counts the other way round: the list begins with the first one unless it is turned.
        if (data.SortType == SortUtil.eSortType.ID)
            things = descending ? things.OrderBy(sortId) : things.OrderByDescending(sortId);
        else if (keys.TryGetValue(data.SortType, out var key))
            things = (descending ? things.OrderByDescending(key) : things.OrderBy(key)).ThenBy(sortId);
        return [.. things];
    }
}
