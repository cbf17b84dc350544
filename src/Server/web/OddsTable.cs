using System.Globalization;
using System.Text;

namespace Server;

/// <summary>
/// Lotteries side by side as the table of a page: a row for each outcome, a column for each lottery, and in the cells
/// the chances with their bars.
/// </summary>
/// <param name="corner">What the rows are.</param>
public sealed class OddsTable(string corner)
{
    /// <summary>The head of a row or a column. Its text may have two lines.</summary>
    /// <param name="Picture">The name of an icon's atlas, as in <see cref="Id.Atlas"/>.</param>
    public sealed record Head(string Text, string? Picture = null);

    readonly List<(Head Head, Dictionary<Head, double> Shares)> columns = [];

    /// <summary>The heads of the rows, in the order in which the lotteries first named them.</summary>
    readonly List<Head> rows = [];

    public static string Safe(string text) => global::System.Net.WebUtility.HtmlEncode(text);

    /// <summary>Adds a lottery. Outcomes with equal heads share a row.</summary>
    public OddsTable Add(Head head, IEnumerable<(Head Outcome, double Weight)> lottery)
    {
        var outcomes = lottery.ToList();
        var sum = outcomes.Sum(one => one.Weight);
        var shares = outcomes.GroupBy(one => one.Outcome)
            .ToDictionary(same => same.Key, same => same.Sum(one => one.Weight) / sum);
        columns.Add((head, shares));
        rows.AddRange([.. outcomes.Select(one => one.Outcome).Except(rows)]);
        return this;
    }

    public override string ToString()
    {
        var text = new StringBuilder($"<table><tr><th>{Safe(corner)}</th>");
        foreach (var column in columns) text.Append($"<th>{Html(column.Head)}</th>");
        text.Append("</tr>");
        foreach (var row in rows)
        {
            text.Append($"<tr><td>{Html(row)}</td>");
            foreach (var share in columns.Select(column => column.Shares.GetValueOrDefault(row)))
                text.Append(CultureInfo.InvariantCulture,
                    $"<td><meter value=\"{share:0.###}\"></meter>{share:0.00%}</td>");
            text.Append("</tr>");
        }
        return text.Append("</table>").ToString();
    }

    static string Html(Head head) =>
        (head.Picture == null ? "" : $"<img src=\"/Picture/{head.Picture}.png\">")
        + Safe(head.Text).Replace("\n", "<br>");
}
