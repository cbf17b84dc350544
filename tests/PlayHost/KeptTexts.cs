using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using QvUtil;

namespace PlayHost;

/// <summary>
/// What a kept picture tells: the texts, numbers and gauges of its layers, in a small file beside the tests. One
/// fails when the screen tells something else; <c>./test --renew NAME</c> writes the files anew after an intended
/// change.
/// </summary>
static partial class KeptTexts
{
    /// <summary>Layers of a list's cell that tell something.</summary>
    const int MostInCell = 4;

    /// <summary>They fill by themselves while a battle goes on.</summary>
    static readonly string[] running = ["PowerNum", "Black"];

    static readonly bool renews = Environment.GetEnvironmentVariable("RENEW_TEXTS") == "1";

    /// <param name="name">The picture's.</param>
    /// <param name="test">The test that keeps it.</param>
    public static void Check(string name, string test)
    {
        var path = Path.Combine(Folder(), name + ".txt");
        var now = Read().ToArray();
        if (renews)
        {
            Directory.CreateDirectory(Folder());
            File.WriteAllLines(path, now);
            return;
        }
        var kept = File.Exists(path) ? File.ReadAllLines(path) : [];
        if (now.SequenceEqual(kept)) return;
        throw new InvalidDataException(
            $"{name} tells something new. If it should: ./test --renew {test}, and look at the difference.\n"
            + Compare(kept, now));
    }

    static string Folder([CallerFilePath] string here = "") => Path.Combine(here, "../../Game.Tests/shown");

    /// <summary>
    /// One line for each layer, and an empty one between the layouts. What stands in a cell of a list is one line.
    /// </summary>
    static IEnumerable<string> Read()
    {
        foreach (var player in Shown.Front())
        {
            var told = Enumerable.Range(0, player.Length)
                .Where(i => player[i] is { Visible: true, X: < Shown.OffScreen })
                .Select(i => (Name: player.GetLayerName(i), Text: Tell(player[i])))
                .Where(one => one.Text?.Length > 0 && !running.Contains(one.Name) && !IsSmallTalk(player, one.Name))
                .Select(one => $"{one.Name}: {one.Text}")
                .ToArray();
            if (told.Length > MostInCell) foreach (var line in told.Append("")) yield return line;
            else if (told.Length > 0) yield return string.Join(", ", told);
        }
        foreach (var page in EngineHost.Components.OfType<WebView>().Select(view => view.Page).OfType<WebPageLayout>())
        {
            foreach (var words in page.Texts) yield return "page: " + words.Text;
            // A bar lies on its empty one.
            foreach (var (back, bar) in page.Marks.Zip(page.Marks.Skip(1)))
                if ((back.X, back.Y, back.H) == (bar.X, bar.Y, bar.H)) yield return $"bar: {Tenths(bar.W / back.W)}";
        }
    }

    /// <summary>Outside the stories' window it is drawn by lot what friends say.</summary>
    static bool IsSmallTalk(Qv.AePlayer player, string? name) =>
        name is "CharaTalk" or "CharaName" && player != EventScript.TalkWindow.Ae;

    static string Tell(Qv.AeLayer layer) => layer switch
    {
        // Of a blow: it stays for a moment, and lots decide how hard it strikes.
        AeLayerNumberColor => "",
        AeLayerGauge gauge => Tenths(gauge.Rate),
        AeLayerGaugeCircle gauge => Tenths(gauge.Rate),
        Qv.AeLayerNumber number => $"{(number.Decimal != 0 ? number.Decimal : number.Number)}",
        _ => Changing().Replace(layer.String.Replace('\n', ' '), static found =>
            // Whatever the sizes are, less than all has been loaded.
            found.Groups["some"] is { Success: true } some
                ? Number(some) < Number(found.Groups["all"]) ? "some of all MB" : found.Value
                : "…"),
    };

    static double Number(Group digits) => double.Parse(digits.Value, CultureInfo.InvariantCulture);

    static string Tenths(float rate) => $"{Math.Round(rate * 10)}/10";

    static string Compare(string[] kept, string[] now) => string.Join('\n', kept.Length == now.Length
        ? kept.Zip(now)
            .Where(pair => pair.First != pair.Second)
            .Select(pair => $"{pair.First} → {ValueOf(pair.Second)}")
        : kept.Except(now).Select(line => "- " + line).Concat(now.Except(kept).Select(line => "+ " + line)));

    static string ValueOf(string line) => line[(line.IndexOf(": ", StringComparison.Ordinal) + 1)..].Trim();

    /// <summary>Seconds and ports, sizes of downloads, drawn ids and codes.</summary>
    [GeneratedRegex(@"(?<=\d:)\d\d(?![\d:])|(?<=127\.0\.0\.1:)\d+"
        + @"|(?<some>\d+\.\d\d) / (?<all>\d+\.\d\d) MB|\d+\.\d\d(?= MB)"
        + @"|\b\d{9}\b|\b[0-9A-Z]{12}\b")]
    private static partial Regex Changing();
}
