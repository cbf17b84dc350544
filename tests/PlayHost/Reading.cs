using System.Numerics;
using EventScript;

namespace PlayHost;

/// <summary>How a player reads a story.</summary>
public static class Reading
{
    /// <summary>On the talk window, and on home's footer below it.</summary>
    public static readonly Vector2 OnTalk = new(160, -470);

    public static string? Line => Shown.Text("CharaTalk");

    public static bool LineWaits => TalkWindow.State == TalkWindow.Status.TAP_WAIT;

    public static bool ChoicesWait =>
        Script.Player.Current is Script.ChoicesSet && !Choices.Tap && Choices.Cells.All(cell => cell.Ae.Frame >= 10);

    public static GameHost Choose(this GameHost game, int choice) =>
        game.Until(() => ChoicesWait).Tap(Choices.Cells[choice].Ae[AeId.EventChoice.Frame]);

    /// <summary>Taps through the lines and takes that choice, until something is so or the script has ended.</summary>
    public static GameHost Read(
        this GameHost game, int choice = 0, Func<bool>? until = null, ICollection<string>? lines = null)
    {
        while (true)
        {
            game.Until(() => !Script.Player.Active || until?.Invoke() == true || LineWaits || ChoicesWait,
                "the script wants a tap");
            if (!Script.Player.Active || until?.Invoke() == true) return game;
            if (LineWaits) lines?.Add(Line!);
            if (LineWaits) game.Tap(OnTalk);
            else game.Choose(Math.Min(choice, Choices.Cells.Count - 1));
        }
    }
}
