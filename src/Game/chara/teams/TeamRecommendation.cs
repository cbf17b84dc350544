using Flag = DialogRecommend.RecommendFlag;

/// <summary>Fills a team with the best that the player holds. Its arms stay.</summary>
public static class TeamRecommendation
{
    const int MostCards = 5;

    /// <param name="flags">The options of <see cref="DialogRecommend"/>.</param>
    public static void Fill(DeckData deck, int flags, bool leader_change)
    {
        deck.CardUIDs.Clear();
        deck.CardUIDs.AddRange(Cards());
        var ranked = Ranked(flags);
        if (leader_change && ranked.Count > 0) deck.LeaderUID = ranked[0];
        ranked.Remove(deck.LeaderUID);
        deck.CharaUIDs.Clear();
        deck.CharaUIDs.AddRange(ranked.Take(deck.DeckMax - deck.CardUIDs.Count));
    }

    /// <summary>Different kinds, higher levels first; the lot decides among equals.</summary>
    static IEnumerable<long> Cards() => UserData.Card.Values
        .OrderByDescending(card => card.Lv)
        .ThenBy(_ => Engine.Rng.Lots.Range(0, int.MaxValue))
        .DistinctBy(card => card.CardId)
        .Take(MostCards)
        .Select(card => card.UID);

    /// <summary>The wanted elements first, then by strength. Equals keep the order of the holdings.</summary>
    static List<long> Ranked(int flags)
    {
        var byPower = DialogRecommend.IsSet(flags, Flag.Combat);
        if (!byPower && !DialogRecommend.IsSet(flags, Flag.Idv)) return [];
        return UserData.Chara.Values
            .Where(chara => !chara.IsMix && (Id.ELEMENT)chara.Element is >= Id.ELEMENT.RED and <= Id.ELEMENT.BLACK)
            .OrderByDescending(chara => DialogRecommend.IsSet(flags, Flag.Red + chara.Element - (int)Id.ELEMENT.RED))
            .ThenByDescending(chara => byPower ? chara.CombatPower : chara.IdvSum)
            .Select(chara => chara.UID)
            .ToList();
    }
}
