using Network;

/// <summary>The player's teams.</summary>
public sealed class DeckDataList()
    : HoldDataList<DeckData, Api.CommonDeckResultData>(static record => record.uid, static record => new(record))
{
    public DeckData? GetByDeckNo(int number) => First(number, static (deck, no) => deck.DeckNo == no);

    /// <summary>The lowest number of a team that matches, or -1.</summary>
    public int GetNumberWith(Func<DeckData, bool> matches) =>
        Values.Where(matches).Select(deck => deck.DeckNo).DefaultIfEmpty(-1).Min();
}
