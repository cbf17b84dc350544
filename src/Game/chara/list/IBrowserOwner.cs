/// <summary>
/// A screen with a <see cref="CharaBrowser"/>: it says what is listed, and leads on to the growth screens.
/// </summary>
public interface IBrowserOwner
{
    /// <summary>Whose sort settings order the list of that tab.</summary>
    SortUtil.eList SortList(DeckStuff.CardType tab);

    /// <summary>The uids to be listed, out of those that the sort and its filter give.</summary>
    IEnumerable<long> Offer(DeckStuff.CardType tab, IEnumerable<long> sorted);

    /// <summary>The player wants to train the chosen character on that screen.</summary>
    void Jump(Home.SubScene screen);
}
