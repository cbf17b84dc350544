namespace Server;

/// <summary>
/// Ends an operation without any change. The game shows the message, or a text of its own, and the short code below it.
/// </summary>
public sealed class Refusal(ResultCode result, string code = "", string message = "") : Exception
{
    /// <summary>
    /// For what the game's own checks exclude: afterwards the player can only send again or start anew.
    /// </summary>
    public Refusal(string code, string message = "") : this(ResultCode.ERROR_API, code, message) { }

    public ResultCode Result => result;

    public CommonResultError Error => new() { code = code, message = message };
}
