/*
 * Compares the output of Wire.Encode with bytes written by hand. The first theory covers whole
 * records: their keys, the order of these and the form of empty fields. The others go to the
 * lengths and values where MessagePack changes from one header to the next, for numbers, texts and
 * arrays. A round trip could not replace them, since an error made alike in reading and writing
 * would cancel out.
 */
using Network;

/// <summary>Game and server share the codecs, so only written-out bytes show that they are right.</summary>
public class WritingTests
{
    /// <summary>
    /// Unset fields are written too: nil for texts, arrays and records, 00 for numbers, c2 for
    /// truth values and four zero bytes after ca for floats. The first byte counts the keys, so 85
    /// opens a map of five. An enum is written as its number, and a null element keeps its place in
    /// an array as c0, as the chals of ApiBuildingOpen show. Adding, removing or moving a field of
    /// a listed record changes its row.
    /// </summary>
    public static TheoryData<object, string> Records => new()
    {
        { new Api.CommonResultData { body = "AB" }, "83 a6'result'00 a4'body'a2'AB' a5'error'c0" },
        { new ApiGetServerTime.ResultData(), "82 a4'time'c0 a5'chals'c0" },
        { new ApiHomeLoad.SendData(), "90" },
        { new ApiLogin.SendData(), "85 a6'resver'c0 a6'pkgver'c0 a2'os'c0 a4'idfa'c0 a8'language'00" },
        { new ApiGetAllShopList.ResultPayShopData { next = "x", id = 1, buy = 2 }, "84 a4'next'a1'x' a2'id'01 a3'buy'02 a4'dbuy'00" },
        { new ApiGetAllShopList.ResultShopData { id = 1 }, "83 a2'id'01 a3'buy'00 a4'dbuy'00" },
        { new ApiBattleStart.SendData { deck_uid = 300, quest_id = 10101 }, "82 a8'deck_uid'cd012c a8'quest_id'cd2775" },
        { new ApiBattleFinish.BattleDetailArmsData { uid = 5_000_000_000, cnt = 3 }, "82 a3'uid'cf000000012a05f200 a3'cnt'03" },
        { new ApiBattleCancel.ResultData(), "81 a5'chals'c0" },
        { new ApiBattleFinish.SendData { log_id = 1, battle_result = ApiBattleFinish.BattleResult.WIN, battle_detail = new() },
            "83 a6'log_id'01 ad'battle_result'01 ad'battle_detail'84 a9'use_cards'c0 aa'use_charas'c0 a8'use_arms'c0 a5'enemy'c0" },
        { new ApiChallengeSupply.SendData { challenge_id = 3, supply_uids = [7] }, "82 ac'challenge_id'03 ab'supply_uids'9107" },
        { new ApiBuildingWorkStart.SendData { building_uid = 1, material_uids = [5, -1, 300], count = 10 },
            "83 ac'building_uid'01 ad'material_uids'93 05 ff cd012c a5'count'0a" },
        {
            new ApiCharaSkillPowerUp.SendData { base_uid = 5, mix_uid = 300, skill_ids = [7, 8] },
            "83 a8'base_uid'05 a7'mix_uid'cd012c a9'skill_ids'920708"
        },
        {
            new ApiCharaMix.SendData { base_chara_uid = 1, material_chara_uids = [2, 3] },
            "82 ae'base_chara_uid'01 b3'material_chara_uids'920203"
        },
        { new ApiCardFavorite.SendData { card_uid = 9, is_favorite = true }, "82 a8'card_uid'09 ab'is_favorite'c3" },
        { new ApiCharaExtension.ResultData { chara_max = 150 }, "83 a9'chara_max'cc96 a8'currency'c0 a5'chals'c0" },
        { new ApiDeckEdit.SendData { deck_uid = 1, leader_uid = 2, chara_uids = [3, 4], arm_uids = [], card_uids = [5] },
            "85 a8'deck_uid'01 aa'leader_uid'02 aa'chara_uids'920304 a8'arm_uids'90 a9'card_uids'9105" },
        { new ApiFoodCooking.SendData { food_id = 1001 }, "81 a7'food_id'cd03e9" },
        { new ApiEquipFood.SendData { chara_uid = 5, food_uids = [] }, "82 a9'chara_uid'05 a9'food_uids'90" },
        { new ApiArmPowerUp.SendData { arm_uid = 1000 }, "82 a7'arm_uid'cd03e8 a5'param'00" },
        { new ApiMaterialSell.SendData { sell_info = [new() { uid = 9, qty = 3 }] }, "81 a9'sell_info'91 82 a3'uid'09 a3'qty'03" },
        { new ApiBuildingOpen.ResultData { currency = new() { pay = 1, free = 2 }, chals = [null!] },
            "83 a8'building'c0 a8'currency'83 a3'pay'01 a4'free'02 a3'add'c0 a5'chals'91c0" },
        { new ApiChangeOption.SendData { option = new() { bgm = 0.5f, skill_effect = true } },
            "81 a6'option'89 a3'bgm'ca3f000000 a2'se'ca00000000 a5'voice'ca00000000 a9'info_push'c2 a9'sake_push'c2 ac'stamina_push'c2"
            + "ab'damage_disp'c2 ac'skill_effect'c3 ab'effect_disp'c2" },
        { new DebugApiChangeCredit.SendData { credit = 100 }, "81 a6'credit'64" },
    };

    [Theory]
    [MemberData(nameof(Records))]
    public void ARecordWritesItsKeysInOrder(object record, string bytes) => Assert.Equal(Hex.Bytes(bytes), Wire.Encode(record));

    /// <summary>
    /// The rows stand on both sides of each limit. Numbers from 0 up take the unsigned forms, so
    /// 128 is cc80. Negative ones fit in a single byte down to -32, and -33 is the first to need
    /// d0.
    /// </summary>
    [Theory]
    [InlineData(0, "00")]
    [InlineData(127, "7f")]
    [InlineData(128, "cc80")]
    [InlineData(255, "ccff")]
    [InlineData(256, "cd0100")]
    [InlineData(65535, "cdffff")]
    [InlineData(65536, "ce00010000")]
    [InlineData(int.MaxValue, "ce7fffffff")]
    [InlineData(uint.MaxValue, "ceffffffff")]
    [InlineData(4294967296, "cf0000000100000000")]
    [InlineData(-1, "ff")]
    [InlineData(-32, "e0")]
    [InlineData(-33, "d0df")]
    [InlineData(-128, "d080")]
    [InlineData(-129, "d1ff7f")]
    [InlineData(-32768, "d18000")]
    [InlineData(-32769, "d2ffff7fff")]
    [InlineData(int.MinValue, "d280000000")]
    [InlineData(int.MinValue - 1L, "d3ffffffff7fffffff")]
    public void ANumberTakesItsShortestForm(long value, string bytes)
    {
        // chara_uid has 64 bits and takes every row. The form depends on the value and not on the
        // width of the field, so the int field below must give the same bytes.
        Assert.Equal(Hex.Bytes("81 a9'chara_uid'" + bytes), Wire.Encode(new ApiCharaRankUp.SendData { chara_uid = value }));
        // Skips what an int cannot hold: 4294967296 becomes 0 in the cast and no longer equals
        // itself.
        if (value == (int)value)
            Assert.Equal(Hex.Bytes("81 a6'adv_id'" + bytes), Wire.Encode(new ApiAdvComplete.SendData { adv_id = (int)value }));
    }

    [Theory]
    [InlineData(31, "bf")]
    [InlineData(32, "d920")]
    [InlineData(255, "d9ff")]
    [InlineData(256, "da0100")]
    [InlineData(65536, "db00010000")]
    public void TheHeaderOfATextCountsItsBytes(int length, string header)
    {
        // The last character takes three bytes in UTF-8, so the text has the given number of bytes
        // but two characters fewer. With 32 bytes it has 30 characters; a header that counted
        // those would be be instead of d920.
        var text = new string('x', length - 3) + "酒";
        Assert.Equal(Hex.Bytes($"81 a4'pass'{header}'{text}'"), Wire.Encode(new ApiMakeTransferCode.SendData { pass = text }));
    }

    /// <summary>
    /// The number 5 takes one byte, so the expected bytes are the header and then 05 once per
    /// element. An array of 15 still has its count in the first byte; 16 needs two more bytes, and
    /// 65536 needs four.
    /// </summary>
    [Theory]
    [InlineData(15, "9f")]
    [InlineData(16, "dc0010")]
    [InlineData(65536, "dd00010000")]
    public void TheHeaderOfAnArrayCountsItsElements(int length, string header) =>
        Assert.Equal(Hex.Bytes("81 a8'flag_ids'" + header + string.Concat(Enumerable.Repeat("05", length))),
            Wire.Encode(new ApiFlagCompleteMulti.SendData { flag_ids = Enumerable.Repeat(5, length).ToArray() }));
}
