/*
 * Holds cards by uid, updated from server records, with team numbers derived from the team list.
 */
using Network;

/// <summary>The cards held.</summary>
public sealed class CardDataList()
    : MarkedDataList<CardData, Api.CommonCardResultData>(static record => record.uid, static record => new(record))
{
    public int HolderMax => UserData.Player.CardHolderMax;

    /// <summary>The box is full.</summary>
    public bool HolderOver => Count >= HolderMax;

    /// <summary>
    /// Copies may share a master id; the first in held order wins.
    /// </summary>
    public CardData? GetByMasterId(int card_id) => First(card_id, static (card, id) => card.CardId == id);

    public int GetQuantity(int card_id) => CountOf(card_id, static (card, id) => card.CardId == id);

    /// <summary>
    /// Cards found in a team also lose their new mark.
    /// </summary>
    public void UpdateDeckNumber()
    {
        foreach (var card in Values) card.UpdateDeckNumber();
    }

    protected override Api NewFlagDown(long[] uids) => new ApiCardNewFlagDown(uids);
}
