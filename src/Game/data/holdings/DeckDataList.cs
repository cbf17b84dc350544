using Network;

/// <summary>The player's teams.</summary>
public sealed class DeckDataList : HoldDataList<DeckData, Api.CommonDeckResultData>
{
    public DeckData GetByDeckNo(int number) => First(number, static (deck, no) => deck.DeckNo == no);

    /// <summary>The lowest number of a team that matches, or -1.</summary>
    public int GetNumberWith(Func<DeckData, bool> matches) => Values.Where(matches).Select(deck => deck.DeckNo).DefaultIfEmpty(-1).Min();

    protected override long KeyOf(Api.CommonDeckResultData record) => record.uid;

    protected override DeckData Make(Api.CommonDeckResultData record) => new(record);
}
