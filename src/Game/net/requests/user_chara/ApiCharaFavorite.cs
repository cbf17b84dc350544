/*
 * Packs one character uid and the wanted state into the request body. The flag is the state to
 * set, not a toggle, and the reply adds no fields.
 */
namespace Network;

/// <summary>Sets or clears the favourite mark of a character.</summary>
public sealed class ApiCharaFavorite : Api<ApiCharaFavorite.ResultData>
{
    public const string method = "user_chara/change_favorite";

    public ApiCharaFavorite(long charaUid, bool isFavorite)
        : base(method, new SendData { chara_uid = charaUid, is_favorite = isFavorite }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long chara_uid;
        public bool is_favorite;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
