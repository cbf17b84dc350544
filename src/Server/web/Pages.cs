using System.Text;

namespace Server;

/// <summary>
/// The web pages that the game opens: written ones, and the odds of its lotteries, made from the rows that are drawn
/// from. They use h1, h2, p, br, img and a only, which is what the game can show.
/// </summary>
public static class Pages
{
    const string Folder = "/web/";

    /// <summary>Pages with a number behind their name.</summary>
    static readonly Dictionary<string, Func<int, string?>> odds = new()
    {
        ["odds/summon"] = Summon,
        ["odds/quest"] = Quest,
    };

    /// <summary>Null when there is no such page.</summary>
    public static string? Find(string path)
    {
        if (!path.StartsWith(Folder, StringComparison.Ordinal)) return null;
        var name = path[Folder.Length..];
        var slash = name.LastIndexOf('/');
        var body = name switch
        {
            "odds/brewing" => Brewing(),
            // The number is that of a character, and all are drawn alike.
            _ when name.StartsWith("odds/reroll/", StringComparison.Ordinal) => Reroll(),
            _ when slash > 0
                && odds.TryGetValue(name[..slash], out var page)
                && int.TryParse(name.AsSpan(slash + 1), out var id) =>
                page(id),
            _ => Written(name),
        };
        const string Head = "<head><meta charset=\"utf-8\"><title></title></head>";
        return body == null ? null : $"<!DOCTYPE html><html lang=\"ja\">{Head}<body>{body}</body></html>";
    }

    static string? Written(string name)
    {
        using var page = typeof(Pages).Assembly.GetManifestResourceStream($"page/{name}.html");
        return page == null
            ? null
            : new StreamReader(page).ReadToEnd()
                .Replace("{banner}", World.BannerAddress)
                .Replace("{hour}", $"{Rule.Constant(Id.CONSTANTS.DAY_START_TIME)}");
    }

    static string Brewing()
    {
        const int Step = Odds.QualityOfARarity;
        var text = new StringBuilder("<h1>酒づくりの確率</h1><p>材料と札の風味が多くそろったお酒になります。そろわないときは、どのお酒にもなります。</p>");
        foreach (var group in MasterData.SakeGroup.Values.OrderBy(group => group.sort_id))
            for (var quality = Step; quality <= 5 * Step; quality += Step)
                AddRows(text, $"{group.name} 質{quality}から", Odds.Brew(group.id, quality),
                    row => $"{row.Sake.name} {MasterData.Rarity[(int)row.Sake.rarity]}", row => row.Weight);
        return text.ToString();
    }

    static string? Summon(int group)
    {
        if (!MasterData.SakeGroup.ContainsKey(group)) return null;
        var text = new StringBuilder(
            $"<h1>{Safe(MasterData.SakeGroup[group].name)}</h1><p>奉納したお酒によって、来てくれる仲間の確率がかわります。</p>");
        var sakes = MasterData.Sake.Values.Where(sake => sake.sake_group == group);
        foreach (var sake in sakes.OrderBy(sake => sake.rarity))
            AddRows(text, $"{sake.name} {MasterData.Rarity[(int)sake.rarity]}", Odds.Summon(sake),
                row => row.Chara.name, row => row.Weight);
        return text.ToString();
    }

    static string Reroll()
    {
        var text = new StringBuilder(
            $"<h1>ふり直しの確率</h1><p>4つの素質は、それぞれ0から{Odds.HighestValue}まで、どの数も同じ確率で出ます。その合計で星が決まります。</p>");
        AddRows(text, "星の確率", Odds.ValueRarities(), row => MasterData.Rarity[(int)row.Key], row => row.Value);
        return text.ToString();
    }

    static string? Quest(int quest)
    {
        if (!MasterData.Quest.ContainsKey(quest)) return null;
        var text = new StringBuilder($"<h1>{Safe(MasterData.Quest[quest].name)}</h1>");
        AddRows(text, "ごほうびの確率", Odds.Rewards(quest), row => $"{Goods(row)} x{row.quantity}", row => row.weight);
        return text.ToString();

        static string Goods(MasterQuestReward.Items row)
        {
            var kind = MasterData.RewardCategory[(int)row.category].item_type;
            var name = GameUtil.GetItemString((int)kind, row.item_id);
            return string.IsNullOrEmpty(name) ? MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_EXPUP] : name;
        }
    }

    /// <summary>Each row with its share of all, the likeliest first.</summary>
    static void AddRows<T>(
        StringBuilder text, string title, IEnumerable<T> rows, Func<T, string> name, Func<T, double> weight)
    {
        var sum = rows.Sum(weight);
        text.Append($"<h2>{Safe(title)}</h2><p>")
            .AppendJoin("<br>",
                rows.OrderByDescending(weight).Select(row => $"{Safe(name(row))} {weight(row) / sum:0.00%}"))
            .Append("</p>");
    }

    static string Safe(string text) => global::System.Net.WebUtility.HtmlEncode(text);
}
