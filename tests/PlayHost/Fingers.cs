using Popup;

namespace PlayHost;

/// <summary>Touches what a player sees: layers of animations and the buttons of message windows.</summary>
public static class Fingers
{
    /// <summary>Taps the middle of a layer.</summary>
    public static void Tap(this EngineHost host, Qv.AeLayer layer)
    {
        var (x, y) = Middle(layer);
        host.Tap(x, y);
    }

    /// <summary>In device pixels.</summary>
    public static (float X, float Y) Middle(Qv.AeLayer layer)
    {
        var (x, y) = ((layer.Pos.X0 + layer.Pos.X2) / 2, (layer.Pos.Y0 + layer.Pos.Y2) / 2);
        Qv.Graphic.ChangePositionVirtualToOrginal(ref x, ref y);
        return (x, y);
    }

    /// <summary>
    /// Waits for a message window, presses its right or left button (or the only one), and waits until it has gone.
    /// </summary>
    public static void Answer(this EngineHost host, bool right = true)
    {
        host.Until(() => Popup.System.Current is OneWindow { IsOpen: true });
        var window = (OneWindow)Popup.System.Current!;
        var button = window is not TwoWindow ? AeId.SysWindow_02.ButtonOk
            : right ? AeId.SysWindow_01.ButtonYes
            : AeId.SysWindow_01.ButtonNo;
        host.Tap(window.Ae![button]);
        host.Until(() => window.Done);
    }
}
