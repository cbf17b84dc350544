/*
 * Sends a card uid and the wanted state to user_card/change_favorite. The state is explicit, not a
 * toggle, so repeating a request asks for the same result.
 */
namespace Network;

/// <summary>Sets or clears the favourite mark of a card.</summary>
public sealed class ApiCardFavorite : Api<ApiCardFavorite.ResultData>
{
    public const string method = "user_card/change_favorite";

    public ApiCardFavorite(long cardUid, bool isFavorite)
        : base(method, new SendData { card_uid = cardUid, is_favorite = isFavorite }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long card_uid;
        public bool is_favorite;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
