namespace Server;

/// <summary>
/// Ends an operation without any change. The game shows the message, or a text of its own, and the short code below it.
/// </summary>
public sealed class Refusal(ResultCode result, string code = "", string message = "") : Exception
{
    /// <summary>
    /// Refuses with the API error, which an honest client never meets: its player can only resend or restart.
    /// </summary>
    public Refusal(string code, string message = "") : this(ResultCode.ERROR_API, code, message) { }

    public ResultCode Result => result;

    public CommonResultError Error => new() { code = code, message = message };
}
