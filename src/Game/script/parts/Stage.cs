namespace EventScript;

/// <summary>How the parts of a script draw.</summary>
internal static class Stage
{
    /// <summary>Nothing lies in front of the script's parts: no question that holds it.</summary>
    public static bool HasFront => !Script.Player.Pause && !Popup.System.Urgent;

    public static void Draw(Qv.AePlayer ae, Qv.Layer layer)
    {
        Qv.Graphic.SetLayer(layer);
        ae.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    /// <summary>Draws an animation once it is loaded, over and over, also while a battle is paused.</summary>
    public static void Repeat(Qv.AePlayer ae, Qv.Layer layer)
    {
        if (!ae.Ready) return;
        if (!ae.Active)
        {
            ae.UnscaleTime = true;
            ae.Play();
        }
        Draw(ae, layer);
    }
}
