/*
 * Sends a building uid and a new name to user_building/change_name. The reply doesn't repeat the
 * name, so apply it locally only when success is true.
 */
namespace Network;

/// <summary>Renames a building; the server may refuse the name.</summary>
public sealed class ApiBuildingNameChange : Api<ApiBuildingNameChange.ResultData>
{
    public const string method = "user_building/change_name";

    public ApiBuildingNameChange(long buildingUid, string name)
        : base(method, new SendData { building_uid = buildingUid, name = name }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long building_uid;
        public string name;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public bool success; }
}
