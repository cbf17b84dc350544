/*
 * Sends a character id and a rarity to debug_chara/chara_create and receives a single character
 * result; the id is an int naming the character, unlike the long uid of an owned one.
 */
namespace Network;

/// <summary>Creates one character at a rarity.</summary>
public sealed class DebugApiCharaCreate : DebugApi<DebugApiCharaCreate.ResultData>
{
    public const string method = "debug_chara/chara_create";

    public DebugApiCharaCreate(int charaId, int rarity)
        : base(method, new SendData { chara_id = charaId, rarity = rarity }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int chara_id;
        public int rarity;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCharaResultData chara; }
}
