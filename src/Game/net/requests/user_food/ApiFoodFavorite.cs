/*
 * Packs one food uid and the wanted state into the request body. The flag is the state to set, not
 * a toggle, and the reply adds no fields.
 */
namespace Network;

/// <summary>Sets or clears the favourite mark of a food.</summary>
public sealed class ApiFoodFavorite : Api<ApiFoodFavorite.ResultData>
{
    public const string method = "user_food/change_favorite";

    public ApiFoodFavorite(long foodUid, bool isFavorite)
        : base(method, new SendData { food_uid = foodUid, is_favorite = isFavorite }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long food_uid;
        public bool is_favorite;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
