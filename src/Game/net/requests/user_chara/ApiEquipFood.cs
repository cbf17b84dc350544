namespace Network;

/// <summary>Gives a character a food, or takes it off with an empty list.</summary>
public sealed class ApiEquipFood : Api<ApiEquipFood.ResultData>
{
    public const string method = "user_chara/equip_food";

    public ApiEquipFood(long charaUid, long[] foodUids)
        : base(method, new SendData { chara_uid = charaUid, food_uids = foodUids }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long chara_uid;
        public long[] food_uids;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
