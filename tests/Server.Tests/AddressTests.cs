/*
 * Checks over plain HTTP what the server tells the game about addresses, and what it answers
 * there. Each test starts its own TestServer and disposes of it at the end; only the HTTP client
 * is shared. Where addresses are needed, a new player asks for them first, and the pages and
 * downloads are then fetched from what was told, so a wrong address fails as surely as a missing
 * page.
 */
using System.Net.Http;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using Formats;
using static Id.SYSTEM_TEXT;

namespace Server.Tests;

/// <summary>Everything that the game downloads or opens, from the addresses that it is told.</summary>
public class AddressTests
{
    /// <summary>
    /// Proxy settings of the machine are ignored, so requests go straight to the test server.
    /// </summary>
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>
    /// Each row spoils one thing: the first the Host of a plain GET, the others the content type of
    /// a POST. A null leaves that part as it should be.
    /// </summary>
    [Theory]
    [InlineData("example.com", null)]
    [InlineData(null, "multipart/form-data; boundary=cut")]
    [InlineData(null, "application/x-www-form-urlencodedX")]
    [InlineData(null, "application/x-www-form-urlencoded; charset=utf-7")]
    public async Task WhatNoGameSendsIsABadRequest(string host, string kind)
    {
        using var server = new TestServer();
        var web = (await server.NewPlayer().Ask<ApiGetProjectUrl.ResultData>(new ApiGetProjectUrl.SendData())).web_url;
        // The body opens a multipart section with the boundary "cut" and never closes it, so the
        // multipart row is also cut short.
        using var request = kind == null
            ? new HttpRequestMessage(HttpMethod.Get, web + MasterData.TextSystem[URL_HELP])
            : new(HttpMethod.Post, new Uri(new Uri(web), "/user/login")) { Content = new StringContent("--cut\r\n") };
        request.Headers.Host = host;
        if (kind != null)
            request.Content!.Headers.ContentType = System.Net.Http.Headers.MediaTypeHeaderValue.Parse(kind);
        Assert.Equal(400, (int)(await http.SendAsync(request)).StatusCode);
    }

    /// <summary>
    /// A page from elsewhere may post a form to any address, and the browser names where it comes from.
    /// </summary>
    [Theory]
    [InlineData("https://example.com", 403)]
    [InlineData("http://127.0.0.1:1", 403)]
    [InlineData("null", 403)]
    [InlineData(null, 200)]
    public async Task NoOtherPageMakesAccounts(string origin, int status)
    {
        using var server = new TestServer();
        var form = server.NewPlayer().Form(new ApiCreate.SendData { name = "はなこ", birthday = "" });
        using var request = new HttpRequestMessage(HttpMethod.Post, server.Address + ApiCreate.method)
        {
            Content = new FormUrlEncodedContent(form),
        };
        // A null origin becomes the server's own address, without the slash, since an Origin
        // header holds no path. The text "null" is different: browsers send it for pages whose
        // origin they withhold.
        request.Headers.Add("Origin", origin ?? server.Address.TrimEnd('/'));
        Assert.Equal(status, (int)(await http.SendAsync(request)).StatusCode);
    }

    [Fact]
    public async Task TheTitleIsToldWhereEverythingStands()
    {
        using var server = new TestServer();
        var urls = await server.NewPlayer().Ask<ApiGetProjectUrl.ResultData>(new ApiGetProjectUrl.SendData());
        // The second player is built on the address just told, which proves that it leads to the
        // API.
        var version = await new Player(urls.api_url).Ask<ApiCheckVersion.ResultData>(new ApiCheckVersion.SendData { hash = "unknown" });
        Assert.Equal((0, 0, "1.1"), (urls.result, version.check, version.pkgver));

        var hash = await http.GetByteArrayAsync($"{urls.resource_url}/Resource/{version.resver}/Android/hash.bin");
        var tables = MasterData.Unpack(
            await http.GetByteArrayAsync($"{urls.resource_url}/MasterData/{version.master_version}/{MasterData.MASTER_DATA_FILE}"));
        Assert.Equal((8, MasterData.Quest.Count), (hash.Length, tables.Quest.Length));
    }

    [Fact]
    public async Task EveryPageThatTheGameOpensIsThere()
    {
        // The lookahead below reports any tag outside this list. The word boundary keeps "th" from
        // admitting <thead>, while </td> and <br> pass.
        const string Understood = "html|head|meta|title|body|h1|h2|p|br|img|a|table|tr|th|td|meter";
        using var server = new TestServer();
        var web = (await server.NewPlayer().Ask<ApiGetProjectUrl.ResultData>(new ApiGetProjectUrl.SendData())).web_url;
        (Id.SYSTEM_TEXT Text, int Number)[] pages =
        [
            (URL_INFORMATION, 0), (URL_TOKUSHO, 0), (URL_SHIKIN, 0), (URL_HELP, 0), (URL_TERMS, 0), (URL_COPYRIGHT, 0),
            (URL_SAKE_PROBABILITY, 0),
            (URL_CHARA_PROBABILITY, MasterData.SakeGroup.GetIndex(0).id), (URL_REROLL_PROBABILITY, 77),
            (URL_QUEST_PROBABILITY, MasterData.Quest.GetIndex(0).id),
        ];
        foreach (var (text, number) in pages)
        {
            // GetStringAsync throws unless the status is a success, so a missing page fails here.
            // Format ignores the number where a text has no place for it.
            var page = await http.GetStringAsync($"{web}{string.Format(MasterData.TextSystem[text], number)}?user=me&session=now");
            Assert.Empty(Regex.Matches(page, $"<(?!/?({Understood})\\b|!DOCTYPE)[^>]*>").Select(tag => tag.Value));
            foreach (Match picture in Regex.Matches(page, "src=\"([^\"]*)\""))
                Assert.NotEmpty(await http.GetByteArrayAsync(new Uri(new Uri(web), picture.Groups[1].Value)));
        }
    }
}
