/*
 * Sends the player's name and optional birthday to user/create, together with device details read
 * when the request is constructed. The reply's hash isn't stored here, so the caller has to keep
 * it.
 */
using Engine;

namespace Network;

/// <summary>Creates the account of this device.</summary>
public sealed class ApiCreate : Api<ApiCreate.ResultData>
{
    public const string method = "user/create";

    public ApiCreate(string name, string? birthday)
        : base(method, new SendData
        {
            name = name,
            birthday = birthday,
            language = Device.Language,
            duid = Device.Id,
            model = Device.Model,
            os = WebUtility.GetOs(),
            idfa = WebUtility.GetIdfa(),
        })
    { }

    [WireRecord]
    public sealed class SendData
    {
        public string name;
        public string? birthday; // yyyy-MM-dd; empty or nil for none
        public int language;
        public string duid;
        public string model;
        public string os;
        public string idfa;
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public bool success;
        /// <summary>
        /// Identifies the account; ApiLogin takes a hash in its constructor and sets it as the user
        /// id.
        /// </summary>
        public string hash;
        public string tavelin_id;
    }
}
