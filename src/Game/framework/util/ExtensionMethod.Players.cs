namespace QvUtil;

// Animation players.
public static partial class ExtensionMethod
{
    public static void SafeDelete(this Qv.AePlayer player) => player?.Delete();

    public static void SafeDelete(this Qv.AePlayer[] players)
    {
        foreach (var player in players ?? []) player?.Delete();
    }

    /// <summary>
    /// Shows or hides every layer, with <paramref name="child"/> also those of the animations in them.
    /// </summary>
    public static void VisibleReset(this Qv.AePlayer player, bool visible, bool child)
    {
        for (var i = 0; i < player.Length; i++)
        {
            player[i].Visible = visible;
            if (child) player[i].AePlayer?.VisibleReset(visible, false);
        }
    }
}
