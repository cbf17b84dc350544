/*
 * Sends a whole team in one request, with separate uid arrays for characters, arms and cards; the
 * reply adds no fields.
 */
namespace Network;

/// <summary>Saves a team.</summary>
public sealed class ApiDeckEdit : Api<ApiDeckEdit.ResultData>
{
    public const string method = "user_deck/edit";

    /// <summary>
    /// The arrays go out as given: the caller must already have left the leader out and cut the
    /// arms at the first empty slot.
    /// </summary>
    public ApiDeckEdit(long deckUid, long leaderUid, long[] charaUids, long[] armUids, long[] cardUids)
        : base(method, new SendData
        {
            deck_uid = deckUid,
            leader_uid = leaderUid,
            chara_uids = charaUids,
            arm_uids = armUids,
            card_uids = cardUids,
        })
    { }

    [WireRecord]
    public sealed class SendData
    {
        public long deck_uid;
        public long leader_uid;
        public long[] chara_uids; // without the leader
        public long[] arm_uids; // up to the first empty slot
        public long[] card_uids;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
