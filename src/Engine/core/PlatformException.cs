namespace Engine;

/// <summary>
/// The machine lacks something without which the game can't start; the message is one line for the player.
/// </summary>
public sealed class PlatformException(string message) : Exception(message);
