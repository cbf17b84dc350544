/*
 * Decodes a reply for each listed operation and compares the record, written as JSON, with the
 * expected text. A row holds the operation's type, the reply in the notation of Hex.Bytes and the
 * JSON; AReplyIsRead finds the nested ResultData of the operation and does the rest. A misspelt
 * key or a wrong field type therefore shows up as a missing or different value.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Network;

/// <summary>A written-out reply of each group of operations. What a reply leaves out stays empty and is not shown.</summary>
public class ReplyTests
{
    /// <summary>
    /// Leaves out null, 0 and false, but keeps empty arrays, which are not the default of their
    /// type. The records keep their data in fields, which the serializer passes over without
    /// IncludeFields.
    /// </summary>
    static readonly JsonSerializerOptions withoutEmpty =
        new() { IncludeFields = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };

    /// <summary>
    /// In the first row 92 opens an array of two, 0b is 11 and cd012c is 300, while chals is nil
    /// and vanishes from the JSON. The order of the JSON comes from the type and not from the
    /// bytes: ApiIndividualValueReroll sends reroll_count first and shows it last. Negative numbers
    /// appear as d0ce for -50 and ff for -1. Zeros and repeats inside arrays stay, as in [0,9] and
    /// [1,1,2]. A new row should use values other than 0 and false, because a field that was not
    /// read looks just like one holding those.
    /// </summary>
    public static TheoryData<Type, string, string> Replies => new()
    {
        { typeof(ApiAdvList), "82 a7'adv_ids'92 0b cd012c a5'chals'c0", """{"adv_ids":[11,300]}""" },
        { typeof(ApiGetProjectUrl), "82 a7'api_url'a2'a/' a6'result'00", """{"api_url":"a/"}""" },
        { typeof(ApiGetBannerDatas), "81 a7'banners'91 82 a2'id'05 aa'commit_oid'a1'c'", """{"banners":[{"id":5,"commit_oid":"c"}]}""" },
        {
            typeof(ApiBattleFinish), "83 aa'ex_rewards'91 82 a3'uid'07 a4'rcvd'c3 ac'first_reward'c0 a7'adv_ids'90",
            """{"ex_rewards":[{"uid":7,"rcvd":true}],"adv_ids":[]}"""
        },
        { typeof(ApiGetOpenedQuest), "82 a6'quests'91 82 a2'id'01 a5'state'03 a6'limits'91 82 a2'id'02 a3'lmt'04",
            """{"quests":[{"id":1,"state":3}],"limits":[{"id":2,"lmt":4}]}""" },
        {
            typeof(ApiChallengeList), "81 aa'challenges'91 83 a3'cid'07 a3'cnt'02 a3'fin'c3",
            """{"challenges":[{"cid":7,"cnt":2,"fin":true}]}"""
        },
        { typeof(ApiIndividualValueReroll), "82 ac'reroll_count'02 a5'chara'81 a3'str'64", """{"chara":{"str":100},"reroll_count":2}""" },
        {
            typeof(ApiGetTodayEvent), "81 a6'events'91 83 a2'id'01 a5'start'a1's' a3'fin'a1'f'",
            """{"events":[{"id":1,"start":"s","fin":"f"}]}"""
        },
        { typeof(ApiFlagList), "81 a8'flag_ids'93 01 01 02", """{"flag_ids":[1,1,2]}""" },
        { typeof(ApiHomeLoad), "82 a7'tickers'91 81 a4'text'a1't' aa'banner_ids'91 09", """{"tickers":[{"text":"t"}],"banner_ids":[9]}""" },
        { typeof(ApiPresentReceiveAll), "82 b1'not_received_uids'91 05 a7'rewards'81 a5'items'91 81 a3'iid'02",
            """{"rewards":{"items":[{"iid":2}]},"not_received_uids":[5]}""" },
        { typeof(ApiShopReload), "81 a9'shop_list'82 a8'pay_shop'91 82 a4'next'a1'n' a2'id'01 a4'shop'91 81 a4'dbuy'02",
            """{"shop_list":{"pay_shop":[{"next":"n","id":1}],"shop":[{"dbuy":2}]}}""" },
        { typeof(ApiCheckVersion), "82 a5'check'01 af'maintenance_msg'a2'no'", """{"check":1,"maintenance_msg":"no"}""" },
        {
            typeof(ApiTutorialBuildingWorkStart), "81 a8'workings'91 83 a4'buid'05 a3'fin'a1'f' a3'num'09",
            """{"workings":[{"buid":5,"fin":"f","num":9}]}"""
        },
        { typeof(ApiLogin), "83 a4'name'a3'酒' a6'battle'82 a6'log_id'cf0000000200000000 a9'is_finith'c3 ad'reroll_charas'91 81 a3'uid'03",
            """{"name":"\u9152","battle":{"log_id":8589934592,"is_finith":true},"reroll_charas":[{"uid":3}]}""" },
        {
            typeof(ApiArmPowerUp), "82 a5'chals'90 a3'arm'83 a3'aid'01 a4'cool'02 a3'qty'03",
            """{"arm":{"aid":1,"cool":2,"qty":3},"chals":[]}"""
        },
        {
            typeof(ApiBuildingComboList), "81 a6'combos'91 82 ac'building_uid'05 a5'combo'92 01 02",
            """{"combos":[{"building_uid":5,"combo":[1,2]}]}"""
        },
        {
            typeof(ApiCardExtension), "82 a8'card_max'3c a8'currency'82 a3'pay'01 a3'add'81 a3'pay'd0ce",
            """{"card_max":60,"currency":{"pay":1,"add":{"pay":-50}}}"""
        },
        { typeof(ApiCharaMix), "81 a5'chara'83 a3'uid'07 a3'gs4'ccff a4'gsl4'02", """{"chara":{"uid":7,"gs4":255,"gsl4":2}}""" },
        {
            typeof(ApiUserDeckList), "81 a5'decks'91 83 a5'lcuid'07 a6'charas'91 08 a4'arms'92 00 09",
            """{"decks":[{"lcuid":7,"charas":[8],"arms":[0,9]}]}"""
        },
        { typeof(ApiFoodExtension), "83 a5'chals'c0 a8'currency'c0 a8'food_max'ccc8", """{"food_max":200}""" },
        {
            typeof(ApiUserItemList), "81 a5'items'91 83 a3'uid'01 a3'iid'02 a3'qty'ce00010000",
            """{"items":[{"uid":1,"iid":2,"qty":65536}]}"""
        },
        {
            typeof(ApiUserLibraryList), "83 a6'charas'91 01 a4'arms'90 a9'materials'92 02 02",
            """{"charas":[1],"arms":[],"materials":[2,2]}"""
        },
        {
            typeof(ApiMaterialSell), "81 a7'receive'81 a6'credit'91 82 a3'qty'05 a3'add'01",
            """{"receive":{"credit":[{"qty":5,"add":1}]}}"""
        },
        { typeof(ApiUserSakeList), "81 a5'sakes'91 82 a3'sid'04 a5'isnew'c3", """{"sakes":[{"sid":4,"isnew":true}]}""" },
        { typeof(ApiUserStoryPointList), "81 ac'story_points'91 82 a3'pid'04 a3'add'ff", """{"story_points":[{"pid":4,"add":-1}]}""" },
    };

    [Theory]
    [MemberData(nameof(Replies))]
    public void AReplyIsRead(Type request, string bytes, string record)
    {
        // The rows name the operation only, so its reply type is looked up by name; an operation
        // without a public nested ResultData cannot be listed.
        var type = request.GetNestedType("ResultData");
        // The type is known only at run time and is therefore passed both to the decoder and to
        // the serializer.
        Assert.Equal(record, JsonSerializer.Serialize(Wire.Decode(type!, Hex.Bytes(bytes)), type!, withoutEmpty));
    }
}
