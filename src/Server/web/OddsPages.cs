using Head = Server.OddsTable.Head;
using Kind = Id.ITEM_TYPES;

namespace Server;

/// <summary>The pages that tell the odds of the lotteries, made from the rows that are drawn from.</summary>
public static class OddsPages
{
    const string Chance = "確率";
    const int Rarities = (int)Id.RARITY.RARE_5;

    public static string Brewing() =>
        "<p>同じ風味がふたつ以上そろうと、その風味のお酒になります。いくつもの風味がそろったときは、数の多いものほど出やすくなります。"
        + "仕込みの札の風味は、ふたつ分です。そろわないときは、どのお酒にもなります。</p>"
        + Flavours()
        + "<p>質が高いほど、星の多いお酒ができやすくなります。</p>"
        + string.Concat(MasterData.SakeGroup.Values.OrderBy(group => group.sort_id).Select(Brewing));

    /// <summary>Null when there is no such group.</summary>
    public static string? Summon(int group)
    {
        if (!MasterData.SakeGroup.ContainsKey(group)) return null;
        var table = new OddsTable("仲間");
        foreach (var sake in MasterData.Sake.Values.Where(sake => sake.sake_group == group).OrderBy(sake => sake.rarity))
        {
            var friends = Odds.Summon(sake).OrderByDescending(row => row.Chara.tag_1);
            table.Add(Bottle(sake), friends.Select(row => (Friend(row.Chara), (double)row.Weight)));
        }
        return $"<h2>{OddsTable.Safe(MasterData.SakeGroup[group].name)}</h2>"
            + $"<p>奉納したお酒によって、来てくれる仲間の確率がかわります。</p>{table}";
    }

    public static string Reroll()
    {
        var stars = Odds.ValueRarities()
            .OrderByDescending(row => row.Key)
            .Select(row => (new Head(MasterData.Rarity[(int)row.Key]), row.Value));
        return $"<p>4つの素質は、それぞれ0から{Odds.HighestValue}まで、どの数も同じ確率で出ます。その合計で星が決まります。</p>"
            + new OddsTable("星").Add(new(Chance), stars);
    }

    /// <summary>Null when there is no such quest.</summary>
    public static string? Quest(int quest)
    {
        if (!MasterData.Quest.ContainsKey(quest)) return null;
        var rewards = Odds.Rewards(quest)
            .OrderByDescending(row => row.weight)
            .Select(row => (Reward(row), (double)row.weight));
        return $"<h2>{OddsTable.Safe(MasterData.Quest[quest].name)}</h2>"
            + new OddsTable("ごほうび").Add(new(Chance), rewards);
    }

    /// <summary>An example: the first materials of every player, alone and with each card that calls a flavour.</summary>
    static string Flavours()
    {
        var materials = Array.ConvertAll(NewAccount.Brewing, id => MasterData.Material[Rule.Constant(id)]);
        var table = new OddsTable("お酒").Add(new("札なし"), Groups());
        foreach (var card in MasterData.BuildingParts.Values.Where(card => card.tag_1 > 0))
            table.Add(new(card.name), Groups(card));
        var names = string.Join("、", materials.Select(material => material.name));
        return $"<h2>{OddsTable.Safe(names)}のとき</h2>{table}";

        IEnumerable<(Head, double)> Groups(params MasterBuildingParts.Items[] cards) =>
            new Recipe(materials, cards).Groups().Select(row => (Title(row.Group), (double)row.Weight));
    }

    static string Brewing(MasterSakeGroup.Items group)
    {
        var table = new OddsTable("お酒");
        for (var step = 1; step <= Rarities; step++)
        {
            var quality = step * Odds.QualityOfARarity;
            var from = step == 1 ? "" : $"{quality}";
            var to = step == Rarities ? "" : $"{quality + Odds.QualityOfARarity - 1}";
            var bottles = Odds.Brew(group.id, quality).OrderByDescending(row => row.Sake.rarity);
            table.Add(new($"質 {from}～{to}"), bottles.Select(row => (Bottle(row.Sake), (double)row.Weight)));
        }
        return $"<h2>{OddsTable.Safe(Title(group).Text)}</h2>{table}";
    }

    static Head Title(MasterSakeGroup.Items group) => new($"{group.name}（{MasterData.SakeTags[group.tag1].name}）");

    static Head Bottle(MasterSake.Items sake) =>
        new($"{sake.name}\n{MasterData.Rarity[(int)sake.rarity]}", ResourcePath.SakeTexPath(sake.id).ToString());

    /// <summary>The first tag of a character is its class.</summary>
    static Head Friend(MasterChara.Items chara) =>
        new($"{chara.name}\n{MasterData.SakeTags[chara.tag_1].name}", $"CharacterIconTex_Chara{chara.id}_01");

    static Head Reward(MasterQuestReward.Items row)
    {
        var category = MasterData.RewardCategory[(int)row.category];
        var picture = category.item_type switch
        {
            Kind.MATERIAL => ResourcePath.MaterialTexPath(row.item_id),
            Kind.ARMS => ResourcePath.ArmsIcon(row.item_id),
            Kind.ITEM => ResourcePath.ItemTexPath(row.item_id),
            Kind.CREDIT => Id.Atlas.CurrencyIconTex_Coin,
            _ => MasterData.Icon[category.icon].icon,
        };
        var text = row.category == Id.REWARD_CATEGORY.EXP
            ? $"{MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_EXPUP]} {row.quantity}%"
            : $"{GameUtil.GetItemString((int)category.item_type, row.item_id)} ×{row.quantity}";
        return new(text, picture.ToString());
    }
}
