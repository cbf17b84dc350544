namespace Network;

/// <summary>Fetches the sake tags that each building's materials and active cards share.</summary>
public sealed class ApiBuildingComboList : Api<ApiBuildingComboList.ResultData>
{
    public const string method = "user_building/get_combo_list";

    public ApiBuildingComboList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class ComboResultData
    {
        public long building_uid;
        public int[] combo;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public ComboResultData[] combos; }
}
