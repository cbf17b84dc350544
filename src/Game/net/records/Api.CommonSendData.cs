namespace Network;

public partial class Api
{
    /// <summary>The form that carries a request. Made when its turn comes; a repeat sends the same one.</summary>
    public sealed class CommonSendData
    {
        public string hash = System.UserId;
        public string date = WebUtility.GetDateString();
        public string iv = AESManager.RandomString(BodyCipher.BlockSize);
        public string session_id = System.SessionId;
        public int retry;
        public string body;

        public KeyValuePair<string, string>[] Form() =>
        [
            new("iv", iv), new("hash", hash), new("date", date), new("retry", retry.ToString()),
            new("session_id", session_id), new("body", body),
        ];
    }
}
