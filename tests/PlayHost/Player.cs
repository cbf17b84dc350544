using System.Net.Http;
using System.Security.Cryptography;
using System.Threading.Tasks;
using Formats;
using Network;
using Server;

namespace PlayHost;

/// <summary>A client without the game: sends the same records and forms as the game does, from any thread.</summary>
public sealed class Player(string address)
{
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    readonly BodyCipher cipher = new(Config.Current.ApiBodyKey);

    public string Address { get; set; } = address;

    public string Hash { get; set; } = "";

    public string Session { get; set; } = "";

    /// <summary>The result of a request that must succeed; its type names the path.</summary>
    public async Task<TResult> Ask<TResult>(object sent) where TResult : Api.ResultBodyBase =>
        Read<TResult>(await Post<TResult>(Form(sent)));

    /// <summary>As <see cref="Ask"/>, for a test that steps a game and so stays on its thread.</summary>
    public TResult Get<TResult>(object sent) where TResult : Api.ResultBodyBase =>
        Task.Run(() => Ask<TResult>(sent)).GetAwaiter().GetResult();

    /// <summary>The result code of a request that may be refused.</summary>
    public async Task<ResultCode> Try<TResult>(object sent) where TResult : Api.ResultBodyBase =>
        (ResultCode)Envelope(await Post<TResult>(Form(sent))).result;

    /// <summary>The form of a new request. Posting the same form twice is a repeat.</summary>
    public Dictionary<string, string> Form(object sent)
    {
        var iv = RandomNumberGenerator.GetString("0123456789abcdefghijklmnopqrstuvwxyz", BodyCipher.BlockSize);
        return new()
        {
            ["iv"] = iv,
            ["hash"] = Hash,
            ["date"] = "20310203040506007",
            ["retry"] = "0",
            ["session_id"] = Session,
            ["body"] = cipher.Encrypt(
                iv, global::System.Text.Encoding.ASCII.GetBytes(Convert.ToBase64String(Wire.Encode(sent)))),
        };
    }

    public Task<Answer> Post<TResult>(Dictionary<string, string> form) =>
        Post(Operation.PathOf(typeof(TResult).DeclaringType!)!, form);

    public async Task<Answer> Post(string path, Dictionary<string, string> form)
    {
        using var reply = await http.PostAsync(Address + path, new FormUrlEncodedContent(form));
        return new((int)reply.StatusCode, await reply.Content.ReadAsByteArrayAsync(), form["iv"]);
    }

    public TResult Read<TResult>(Answer answer)
    {
        var envelope = Envelope(answer);
        if (envelope.result != Api.SUCCESS)
            throw new InvalidOperationException(
                $"{typeof(TResult).DeclaringType}: {(ResultCode)envelope.result} {envelope.error?.code}");
        return Wire.Decode<TResult>(cipher.Decrypt(answer.Iv, envelope.body));
    }

    /// <summary>Makes an account that is past the tutorial, and logs in.</summary>
    public async Task<Player> Enter()
    {
        Hash = (await Ask<ApiCreate.ResultData>(new ApiCreate.SendData { name = "はなこ", birthday = "" })).hash;
        await SkipTutorial();
        await LogIn();
        return this;
    }

    /// <summary>
    /// Leaves a new account as the tutorial and its lesson would, but for their goods. Its first login is still to
    /// come.
    /// </summary>
    public async Task SkipTutorial()
    {
        await LogIn();
        var cards = (await Ask<ApiUserCardList.ResultData>(new ApiUserCardList.SendData())).cards;
        foreach (var team in (await Ask<ApiUserDeckList.ResultData>(new ApiUserDeckList.SendData())).decks)
        {
            await Ask<ApiDeckEdit.ResultData>(new ApiDeckEdit.SendData
            {
                deck_uid = team.uid,
                leader_uid = team.lcuid,
                chara_uids = team.charas!,
                arm_uids = team.arms!,
                card_uids = [.. cards.Select(card => card.uid)],
            });
        }
        foreach (var flag in new[] { Id.TUTORIAL_FLAGS.FIRST_END, Id.TUTORIAL_FLAGS.SAKE_BREWING_MATERIAL })
            await Ask<ApiTutorialComplete.ResultData>(
                new ApiTutorialComplete.SendData { tutorial_flag_id = (int)flag });
    }

    public async Task<ApiLogin.ResultData> LogIn()
    {
        var login = await Ask<ApiLogin.ResultData>(new ApiLogin.SendData
        {
            resver = ResourceFolder.Version,
            pkgver = Qv.Define.VERSION,
        });
        Session = login.session_id;
        return login;
    }

    /// <summary>Everything that the game fetches after a login, in its order.</summary>
    public async Task FetchAll()
    {
        await Ask<ApiFlagList.ResultData>(new ApiFlagList.SendData());
        await Ask<ApiUserCharaList.ResultData>(new ApiUserCharaList.SendData());
        await Ask<ApiUserCardList.ResultData>(new ApiUserCardList.SendData());
        await Ask<ApiUserArmsList.ResultData>(new ApiUserArmsList.SendData());
        await Ask<ApiUserMaterialList.ResultData>(new ApiUserMaterialList.SendData());
        await Ask<ApiUserSakeList.ResultData>(new ApiUserSakeList.SendData());
        await Ask<ApiUserPresentList.ResultData>(new ApiUserPresentList.SendData());
        await Ask<ApiChallengeList.ResultData>(new ApiChallengeList.SendData());
        await Ask<ApiAdvList.ResultData>(new ApiAdvList.SendData());
        await Ask<ApiTutorialList.ResultData>(new ApiTutorialList.SendData());
        await Ask<ApiUserDeckList.ResultData>(new ApiUserDeckList.SendData());
        await Ask<ApiGetOpenedQuest.ResultData>(new ApiGetOpenedQuest.SendData());
        await Ask<ApiUserItemList.ResultData>(new ApiUserItemList.SendData());
        await Ask<ApiUserFoodList.ResultData>(new ApiUserFoodList.SendData());
        await Ask<ApiGetAllShopList.ResultData>(new ApiGetAllShopList.SendData());
        await Ask<ApiUserBuildingList.ResultData>(new ApiUserBuildingList.SendData());
        await Ask<ApiBuildingWorkList.ResultData>(new ApiBuildingWorkList.SendData());
    }

    public static Api.CommonResultData Envelope(Answer answer) => Wire.Decode<Api.CommonResultData>(answer.Bytes);

    /// <summary>What came back for a form.</summary>
    public sealed record Answer(int Status, byte[] Bytes, string Iv);
}
