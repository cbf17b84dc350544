/*
 * Checks how Config.Parse reads the settings and how it reports a wrong one. All cases start from
 * Sound: one test reads it as it stands, the other replaces one piece of it and expects an error
 * that names file and setting.
 */
using System.Text;
using Formats;

public class ConfigTests
{
    internal const string Sound = """
        {
          "apiBodyKey": "0123456789abcdef0123456789abcdef", "listKey": "18446744073709551615", "masterSeed": 7, "masterStep": 3, "figureFolder": "Figure",
          "storeKey": "abcdefghijklmnopqrstuvwxyz012345",
          "urls": {
            "projectManager": "http://127.0.0.1:80/", "api": ["https://a.example/", "https://a.example/", "https://a.example/", "http://a.example/"],
            "web": ["", "", "", ""], "resource": ["", "https://r.example", "", "http://r.example", ""]
          }
        }
        """;

    static Config Parse(string json) => Config.Parse("set-up.json", Encoding.UTF8.GetBytes(json));

    [Fact]
    public void AllSettingsAreRead()
    {
        var config = Parse(Sound);
        Assert.Equal(
            (32, ulong.MaxValue, 7, 3, "Figure"),
            (config.ApiBodyKey.Length, config.ListKey, config.MasterSeed, config.MasterStep, config.FigureFolder));
        // Only the last address has no https, so a mix-up of the order would show.
        Assert.Equal("http://a.example/", config.Urls.Api[3]);
        Assert.Equal(32, Config.Current.ApiBodyKey.Length);
    }

    /// <summary>The error names file and setting; a key's value never appears in it.</summary>
    [Theory]
    [InlineData("0123456789abcdef0123456789abcdef", "secret", "apiBodyKey")]
    [InlineData("\"18446744073709551615\"", "5", "listKey")]
    [InlineData("\"masterSeed\": 7", "\"masterSeed\": 256", "masterSeed")]
    [InlineData("\"masterStep\": 3,", "", "masterStep")]
    [InlineData("\"Figure\"", "\"../up\"", "figureFolder")]
    [InlineData("https://a.example/\", \"https", "http://a.example/\", \"https", "api")]
    [InlineData("https://r.example", "https://r.example/", "resource")]
    [InlineData("\"web\": [\"\", ", "\"web\": [", "web")]
    [InlineData("\"urls\": {", "\"urls\": ", "line 5")]
    public void AWrongSettingIsNamed(string sound, string wrong, string named)
    {
        // Replace returns the text unchanged when it finds nothing. This makes a case that no
        // longer fits Sound fail with a clear reason.
        Assert.Contains(sound, Sound);
        var error = Assert.Throws<DamagedFileException>(() => Parse(Sound.Replace(sound, wrong)));
        Assert.StartsWith("set-up.json: ", error.Message);
        Assert.Contains(named, error.Message);
        // Only the apiBodyKey case puts "secret" into the text.
        Assert.DoesNotContain("secret", error.Message);
    }
}
