namespace PlayHost;

/// <summary>
/// Teams for the <see cref="Arena"/>. They are put into the game's holdings only: the server doesn't know them.
/// </summary>
public static class Teams
{
    /// <summary>Far from the uids that the server gives.</summary>
    static long lastUid = 1L << 50;

    /// <summary>The characters that can fight.</summary>
    public static IEnumerable<int> Friends =>
        MasterData.Chara.Values.Where(row => row.is_brand != Id.CHARA_TYPE.MIX).Select(row => row.id);

    public static CharaData NewChara(int id)
    {
        var chara = new CharaData(id) { UID = ++lastUid, Rank = 1 };
        UserData.Chara.Add(chara.UID, chara);
        return chara;
    }

    public static CardData NewCard(int id)
    {
        var card = new CardData(++lastUid, id, 1);
        UserData.Card.Add(card.UID, card);
        return card;
    }

    public static FoodData NewDish(int id)
    {
        var dish = new FoodData(id) { UID = ++lastUid };
        UserData.Foods.Add(dish.UID, dish);
        return dish;
    }

    /// <summary>The first friend leads; all are of level 1.</summary>
    public static DeckData Of(IEnumerable<int> friends, params IEnumerable<int> cards)
    {
        long[] charas = [.. friends.Select(id => NewChara(id).UID)];
        var team = new DeckData(new()
        {
            uid = ++lastUid,
            name = "",
            num = -1,
            lcuid = charas[0],
            charas = charas[1..],
            cards = [.. cards.Select(id => NewCard(id).UID)],
        });
        UserData.Deck.Add(team.UID, team);
        return team;
    }

    /// <summary>
    /// The most that summons and battles alone can bring: the finest friends with the best individual values at the
    /// highest level, and every card, but no rank, dish or fused skill.
    /// </summary>
    public static DeckData BestUngrown()
    {
        var size = MasterData.Constants[Id.CONSTANTS.DECK_CHARA_MAX] + 1 - MasterData.Card.Keys.Count();
        var team = Of(Friends.OrderByDescending(id => MasterData.Chara[id].tag_1).Take(size), MasterData.Card.Keys);
        foreach (var chara in team.CharaUIDs.Append(team.LeaderUID).Select(uid => UserData.Chara[uid]))
        {
            chara.Lv = MasterData.Constants[Id.CONSTANTS.CHARA_LEVEL_MAX];
            chara.IdvStr = chara.IdvVit = chara.IdvTec = chara.IdvMen = Server.Odds.HighestValue;
        }
        return team;
    }

    /// <summary>
    /// A team such as a player has at that power, within a level: two cards and, as the recommended team has, the
    /// strongest of those who have come. All are raised alike.
    /// </summary>
    public static DeckData OfPower(int power, int seed)
    {
        const int Cards = 2, LevelsPerRank = 18;
        Server.Lots.Seed(seed);
        var lots = new Random(seed);
        var most = MasterData.Constants[Id.CONSTANTS.DECK_CHARA_MAX] + 1 - Cards;
        var friends = Arrived(power, lots)
            .OrderByDescending(id => new CharaData(id) { Rank = 1 }.CombatPower)
            .Take(most);
        var team = Of(friends, MasterData.Card.Keys.OrderBy(_ => lots.Next()).Take(Cards));

        CharaData[] charas = [team.Leader, .. team.CharaUIDs.Select(uid => UserData.Chara[uid])];
        for (var turn = 0; team.TotalFightPower < power; turn++)
        {
            var chara = charas[turn % charas.Length];
            chara.Lv++;
            chara.Rank = Math.Min(1 + chara.Lv / LevelsPerRank, chara.Mst.max_rank);
            chara.UniqueSkillLv = Math.Min(chara.Rank, chara.UniqueSkill.max_lv);
        }

        return team;
    }

    /// <summary>
    /// Who has come to a player of that power: the first friends and those whom the first bottles call, but no more than
    /// make up the power at level 1, then more for finer bottles.
    /// </summary>
    static IEnumerable<int> Arrived(int power, Random lots)
    {
        const int PowerOfANewcomer = 250, PowerOfALaterBottle = 800;
        var first = Server.NewAccount.Bottles.SelectMany(row => Enumerable.Repeat(row.Sake, row.Count));
        var finer = MasterData.Sake.Values.Where(sake => sake.rarity <= Id.RARITY.RARE_3).ToArray();
        var later = Enumerable.Range(0, power / PowerOfALaterBottle).Select(_ => finer[lots.Next(finer.Length)]);
        return Server.NewAccount.Friends.Select(friend => friend.id)
            .Concat(first.OrderBy(_ => lots.Next())
                .Concat(later)
                .Select(sake => Server.Odds.Draw(Server.Odds.Summon(sake), row => row.Weight).Chara.id))
            .Take(Math.Max(2, power / PowerOfANewcomer));
    }
}
