using System.Numerics;

namespace QvUtil;

// Animation players.
public static partial class ExtensionMethod
{
    public static void SafeDelete(this Qv.AePlayer? player) => player?.Delete();

    public static void SafeDelete(this Qv.AePlayer[]? players)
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

    public static void SetVisible(this Qv.AePlayer player, ReadOnlySpan<int> layers, bool visible)
    {
        foreach (var layer in layers) player[layer].Visible = visible;
    }

    /// <summary>Lets a button work, or lays its cover over it.</summary>
    public static void Allow(this Qv.AePlayer player, int button, int cover, bool works)
    {
        player[button].Active = works;
        player[cover].Visible = !works;
    }

    /// <summary>Plays the whole timeline or a marker's range, and then stops and shows nothing.</summary>
    public static void PlayOnce(this Qv.AePlayer player, int marker = -1)
    {
        if (marker < 0) player.Play();
        else player.Play(marker);
        player.LoopCount = 1;
    }

    /// <summary>Plays "In", then "Loop" so many times; 0 for ever.</summary>
    public static void PlayIn(this Qv.AePlayer player, int loops = 0)
    {
        player.Play("In", "Loop");
        player.LoopCount = loops;
    }

    /// <summary>Plays "Out", and then stops and shows nothing.</summary>
    public static void PlayOut(this Qv.AePlayer player) => player.PlayOnce(player.GetMarkerNo("Out"));

    /// <summary>Plays a marker's range and stays at its last frame.</summary>
    public static void PlayAndHold(this Qv.AePlayer player, int marker)
    {
        player.Play(marker);
        player.Loop = false;
    }

    /// <summary>The middle of the layer where it was placed last.</summary>
    public static Vector2 Centre(this Qv.AeLayer layer) => new(layer.X + layer.W / 2, layer.Y + layer.H / 2);

    /// <summary>Puts the animation's origin at the middle of a layer, or so far above it.</summary>
    public static void PlaceAt(this Qv.AePlayer player, Qv.AeLayer layer, float rise = 0)
    {
        var centre = layer.Centre();
        (player.X, player.Y) = (centre.X, centre.Y + rise);
    }
}
