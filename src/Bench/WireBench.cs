extern alias Package;

using BenchmarkDotNet.Attributes;
using Network;
using Package::MessagePack;
using Package::MessagePack.Resolvers;

/// <summary>
/// The largest reply of a login, 500 characters, through the game's codecs and through the MessagePack package.
/// </summary>
[MemoryDiagnoser]
public class WireBench
{
    static readonly MessagePackSerializerOptions options = ContractlessStandardResolver.Options;

    readonly ApiUserCharaList.ResultData reply =
        new() { charas = Enumerable.Range(1, 500).Select(Character).ToArray() };
    readonly byte[] bytes;

    public WireBench()
    {
        bytes = Wire.Encode(reply);
        if (bytes.Length != PackageWrite().Length)
            throw new InvalidOperationException("The two write different records.");
    }

    [Benchmark]
    public byte[] GameWrite() => Wire.Encode(reply);

    [Benchmark]
    public byte[] PackageWrite() => MessagePackSerializer.Serialize(reply, options);

    [Benchmark]
    public object GameRead() => Wire.Decode<ApiUserCharaList.ResultData>(bytes);

    [Benchmark]
    public object PackageRead() => MessagePackSerializer.Deserialize<ApiUserCharaList.ResultData>(bytes, options);

    static Api.CommonCharaResultData Character(int number) => new()
    {
        uid = 5_000_000_000 + number,
        cid = 10_000 + number,
        lv = number % 100,
        exp = number * 997,
        rank = number % 6,
        elm = number % 5,
        str = number % 101,
        vit = number % 97,
        tec = number % 89,
        men = number % 83,
        usl = number % 10,
        gs1 = 2001,
        gs2 = 2040,
        gs3 = 2107,
        gsl1 = 3,
        gsl2 = 1,
        gsl3 = 5,
        fav = number % 7 == 0,
        isnew = number % 50 == 0,
    };
}
