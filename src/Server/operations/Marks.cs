/*
 * Sets or clears the marks directly on the account's records. The favourite methods name one
 * record and go through Held, which refuses an unknown uid. The Seen methods take a list of uids,
 * only ever clear the mark, and go through Names. A favourite mark on a dish has an effect
 * elsewhere: Kitchen refuses to fuse or sell it.
 */
namespace Server;

/// <summary>The marks on characters, cards and foods: favourite and new.</summary>
public static class Marks
{
    public static ApiCharaFavorite.ResultData FavouriteChara(Turn turn, ApiCharaFavorite.SendData sent)
    {
        Held(turn.Account.Charas, chara => chara.uid == sent.chara_uid).fav = sent.is_favorite;
        return new();
    }

    public static ApiCardFavorite.ResultData FavouriteCard(Turn turn, ApiCardFavorite.SendData sent)
    {
        Held(turn.Account.Cards, card => card.uid == sent.card_uid).fav = sent.is_favorite;
        return new();
    }

    public static ApiFoodFavorite.ResultData FavouriteFood(Turn turn, ApiFoodFavorite.SendData sent)
    {
        Held(turn.Account.Foods, food => food.uid == sent.food_uid).fav = sent.is_favorite;
        return new();
    }

    // Sent when a screen closes: what has just been sold or fused may still be named, and is skipped.

    public static ApiCharaNewFlagDown.ResultData SeenCharas(Turn turn, ApiCharaNewFlagDown.SendData sent)
    {
        // The loop runs over what the account holds, not over the uids sent, so an unknown uid
        // matches nothing and a repeated one does no harm.
        foreach (var chara in turn.Account.Charas.Where(chara => Names(sent.chara_uids, chara.uid)))
            chara.isnew = false;
        return new();
    }

    public static ApiCardNewFlagDown.ResultData SeenCards(Turn turn, ApiCardNewFlagDown.SendData sent)
    {
        foreach (var card in turn.Account.Cards.Where(card => Names(sent.card_uids, card.uid))) card.isnew = false;
        return new();
    }

    public static ApiFoodNewFlagDown.ResultData SeenFoods(Turn turn, ApiFoodNewFlagDown.SendData sent)
    {
        foreach (var food in turn.Account.Foods.Where(food => Names(sent.food_uids, food.uid))) food.isnew = false;
        return new();
    }

    /// <summary>
    /// Returns the account's own record, not a copy, so setting a property on the result changes
    /// the account.
    /// </summary>
    static T Held<T>(List<T> held, Predicate<T> isIt) => held.Find(isIt) ?? throw new Refusal("uid");

    /// <summary>
    /// A missing list names nothing, so the request then changes no marks.
    /// </summary>
    static bool Names(long[]? uids, long uid) => uids != null && uids.Contains(uid);
}
