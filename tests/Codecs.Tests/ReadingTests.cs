/*
 * Feeds hand-written MessagePack bytes to the decoder and checks what it accepts, what it refuses
 * and where it stops. Most tests go through Wire.Decode; those that need the number of bytes read
 * call the generated formatter directly, with an offset. Refusal has one form throughout,
 * InvalidDataException, and the last test holds the decoder to that with randomly damaged input.
 */
using MessagePack.Resolvers;
using Network;

public class ReadingTests
{
    [Fact]
    public void KeysComeInAnyOrderWithOthersBetweenAndTheLastOfAKeyCounts()
    {
        // Six entries: the unknown key "extra" holds nested maps and arrays that must be skipped
        // whole, and a nil key is skipped with its value. "result" comes twice, as 5 and then as
        // 9, and 9 stays. "body" has a longer header than it needs, and the two zero bytes after
        // the map are ignored.
        var envelope = Wire.Decode<Api.CommonResultData>(Hex.Bytes(
            "86 a5'error'82 a7'message'a1'm' a4'code'd901'7' a5'extra'82 01 93 c0 81 a1'x' ca00000000 c3 c3 90 "
            + "a6'result'05 d904'body'a1'A' c0 c2 a6'result'd1 0009" + "00 00"));
        Assert.Equal((9, "A", "m", "7"), (envelope.result, envelope.body, envelope.error.message, envelope.error.code));
    }

    [Fact]
    public void AbsentKeysLeaveTheirFieldsEmpty()
    {
        var rename = Wire.Decode<ApiDeckNameChange.ResultData>(Hex.Bytes("80"));
        Assert.False(rename.success);
        Assert.Null(rename.chals);
        Assert.Null(Wire.Decode<ApiLogin.ResultData>(Hex.Bytes("81 a6'battle'c0")).battle);
    }

    /// <summary>
    /// Nil gives no record, while any array gives one and its elements are skipped. In the last row
    /// the array ends after 01 and the text "x", so four bytes are read and the c0 behind them is
    /// not counted.
    /// </summary>
    [Theory]
    [InlineData("c0", 1, false)]
    [InlineData("90", 1, true)]
    [InlineData("93 01 02 03", 4, true)]
    [InlineData("92 01 a178 c0", 4, true)]
    public void ARecordWithoutFieldsIsAnArray(string bytes, int size, bool record)
    {
        var codec = GeneratedResolver.Instance.GetFormatter<ApiHomeLoad.SendData>()!;
        Assert.Equal(record, codec.Deserialize(Hex.Bytes(bytes), 0, ResolverChain.Instance, out var readSize) != null);
        Assert.Equal(size, readSize);
    }

    [Fact]
    public void TheReadSizeEndsWithTheRecord()
    {
        // Reading starts at offset 1, behind a byte that begins no valid value. The size counts
        // from that offset: 17 bytes less the one in front and the two behind give 14.
        var bytes = Hex.Bytes("c1 82 a1'x' 92 05 a3'abc' a3'uid' 07 00 00");
        var value = GeneratedResolver.Instance.GetFormatter<ApiLogin.RerollCharaData>()!
            .Deserialize(bytes, 1, ResolverChain.Instance, out var size);
        Assert.Equal((7, bytes.Length - 3), (value!.uid, size));
    }

    /// <summary>
    /// The key uid has 64 bits and reroll_count has 32; null stands for a refusal. The narrow field
    /// refuses cf and d3 even for the value 5, and ce80000000 because 2147483648 is above
    /// int.MaxValue. The wide one refuses only what exceeds a long or is no whole number: nil,
    /// truth values, floats and texts.
    /// </summary>
    [Theory]
    [InlineData("05", 5L, 5L)]
    [InlineData("cd0005", 5L, 5L)]
    [InlineData("ce00000005", 5L, 5L)]
    [InlineData("d2fffffffe", -2L, -2L)]
    [InlineData("e0", -32L, -32L)]
    [InlineData("cf0000000000000005", null, 5L)]
    [InlineData("d30000000000000005", null, 5L)]
    [InlineData("ce80000000", null, 2147483648L)]
    [InlineData("cf8000000000000000", null, null)]
    [InlineData("c0", null, null)]
    [InlineData("c3", null, null)]
    [InlineData("ca3f800000", null, null)]
    [InlineData("a135", null, null)]
    public void AFieldOf32BitsRefusesTheFormsOf64(string bytes, long? narrow, long? wide)
    {
        Assert.Equal(wide, Read(() => Wire.Decode<ApiLogin.RerollCharaData>(Hex.Bytes("81 a3'uid'" + bytes)).uid));
        Assert.Equal(narrow, Read(() => Wire.Decode<ApiLogin.RerollCharaData>(Hex.Bytes("81 ac'reroll_count'" + bytes)).reroll_count));

        static long? Read(Func<long> read)
        {
            try { return read(); }
            catch (InvalidDataException) { return null; }
        }
    }

    [Fact]
    public void AFloatTakesWholeNumbers()
    {
        var option = Wire.Decode<Api.CommonOptionApiData>(Hex.Bytes("82 a3'bgm'01 a2'se'ca3f000000"));
        Assert.Equal((1f, 0.5f), (option.bgm, option.se));
    }

    /// <summary>
    /// Lengths such as dbffffffff would turn into -1 as a signed int, so they have to be checked
    /// against the bytes that are left. Errors inside the value of an unknown key count as well,
    /// although that value is only skipped.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("90")] // an array
    [InlineData("83 a6'result'00")] // ends too early
    [InlineData("81 a6'res")]
    [InlineData("81 a4'body'd9ff'x'")]
    [InlineData("81 a4'body'dbffffffff'x'")]
    [InlineData("81 a4'body'c40141")] // bytes, not text
    [InlineData("81 05 00")] // a number for a key
    [InlineData("81 a1'x'c1")] // no value begins like this
    [InlineData("dfffffffff a6'result'00")] // promises more entries than there are bytes
    [InlineData("81 a1'x'ddffffffff 00")]
    [InlineData("81 a1'x'c9ffffffff 00")]
    public void DamagedBytesAreRefused(string bytes) =>
        Assert.Throws<InvalidDataException>(() => Wire.Decode<Api.CommonResultData>(Hex.Bytes(bytes)));

    /// <summary>
    /// Nil leaves a text or record field empty, but a truth value accepts only c2 and c3.
    /// </summary>
    [Theory]
    [InlineData("01")]
    [InlineData("c0")]
    public void ATruthValueIsNeitherNumberNorNil(string bytes) =>
        Assert.Throws<InvalidDataException>(() => Wire.Decode<ApiUserNameChange.ResultData>(Hex.Bytes("81 a7'success'" + bytes)));

    /// <summary>
    /// The header promises 4294967295 elements with two bytes behind it. Reserving the array first
    /// would fail with another exception, or take the memory, before the shortage was noticed.
    /// </summary>
    [Theory]
    [InlineData("81 a8'flag_ids'ddffffffff 0102")]
    [InlineData("81 a8'flag_ids'80")]
    [InlineData("81 a5'chals'ddffffffff c0c0")]
    public void AnArrayReservesNoMoreThanTheBytesCanHold(string bytes) =>
        Assert.Throws<InvalidDataException>(() => Wire.Decode<ApiFlagList.ResultData>(Hex.Bytes(bytes)));

    [Fact]
    public void DeepNestingUnderAnUnknownKeyCostsNoStack()
    {
        // Five million arrays inside one another. Skipping them by recursion would overflow the
        // stack, which ends the whole test process and cannot be caught. The "result" behind them
        // shows that the skipping stopped at the right byte.
        var nested = Enumerable.Repeat((byte)0x91, 5_000_000).Append((byte)0x00);
        var bytes = Hex.Bytes("82 a1'x'").Concat(nested).Concat(Hex.Bytes("a6'result'07")).ToArray();
        Assert.Equal(7, Wire.Decode<Api.CommonResultData>(bytes).result);
    }

    [Fact]
    public void WhateverHappensToTheBytesOnlyOneKindOfFaultComesOut()
    {
        // The fixed seed repeats the same damage on each run, so a failure can be reproduced.
        var random = new Random(7);
        var whole = Wire.Encode(new ApiLogin.ResultData
        {
            name = "酒",
            currency = new(),
            battle = new() { ex_rewards = [new(), null!] },
            option = new(),
            login_bonus = [new(), new()],
            chals = [new()],
        });
        for (var i = 0; i < 50_000; i++)
        {
            var bytes = whole[..random.Next(1, whole.Length + 1)];
            // Runs one to four times, since it counts from 0..3 down to 0 inclusive. A damaged
            // copy may still decode; only an exception of another type fails the test.
            for (var changes = random.Next(4); changes >= 0; changes--) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            try { Wire.Decode<ApiLogin.ResultData>(bytes); }
            catch (InvalidDataException) { }
        }
    }
}
