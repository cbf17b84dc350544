/*
 * Sends a team's uid with its new name and gets back a single flag.
 */
namespace Network;

/// <summary>Renames a team; the server may refuse the name.</summary>
public sealed class ApiDeckNameChange : Api<ApiDeckNameChange.ResultData>
{
    public const string method = "user_deck/change_name";

    public ApiDeckNameChange(long deckUid, string name)
        : base(method, new SendData { deck_uid = deckUid, name = name }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long deck_uid;
        public string name;
    }

    /// <summary>
    /// A refused name shows up here, so read the flag before treating the team as renamed.
    /// </summary>
    [WireRecord] public sealed class ResultData : ResultBodyBase { public bool success; }
}
