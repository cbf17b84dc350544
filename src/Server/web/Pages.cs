namespace Server;

/// <summary>
/// The web pages that the game opens: written ones, and the odds of its lotteries. They use h1, h2, p, br, img, a and
/// plain tables with meters only, which is what the game can show.
/// </summary>
public static class Pages
{
    const string Folder = "/web/";

    /// <summary>Pages with a number behind their name.</summary>
    static readonly Dictionary<string, Func<int, string?>> odds = new()
    {
        ["odds/summon"] = OddsPages.Summon,
        ["odds/quest"] = OddsPages.Quest,
    };

    /// <summary>Null when there is no such page.</summary>
    public static string? Find(string path)
    {
        if (!path.StartsWith(Folder, StringComparison.Ordinal)) return null;
        var name = path[Folder.Length..];
        var slash = name.LastIndexOf('/');
        var body = name switch
        {
            "odds/brewing" => OddsPages.Brewing(),
            // The number is a character's, but all characters are drawn alike.
            _ when name.StartsWith("odds/reroll/", StringComparison.Ordinal) => OddsPages.Reroll(),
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
                .Replace("{hour}", $"{Rule.Constant(Id.CONSTANTS.DAY_START_TIME)}")
                .Replace("{cooking}", CookingPrices(name.EndsWith("-en", StringComparison.Ordinal) ? ", " : "、"));
    }

    /// <summary>What a dish costs, from one star to five: "60、140、320、700、1500".</summary>
    static string CookingPrices(string comma) => string.Join(
        comma, MasterData.Foods.Values.Select(dish => (dish.rarity, dish.make_credit)).Distinct().Order()
            .Select(price => price.make_credit));
}
