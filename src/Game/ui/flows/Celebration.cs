/// <summary>
/// An animation that celebrates an action. It plays once over its screen and ends by itself or by a tap anywhere.
/// </summary>
/// <param name="places">Icons that stand in its layers; the screen fills them before each start.</param>
public sealed class Celebration(Id.Ae layout, Qv.Atlas atlas, params IconPlaces[] places) : IScreenPart
{
    /// <summary>From this marker on the veil over the screen lifts.</summary>
    const string Lifting = "End";

    Action? refresh_, on_end_;

    public Qv.AePlayer Ae { get; } = Loader.AePlayer.LoadAsync(layout, atlas);

    public bool Ready => Ae.Ready && Array.TrueForAll(places, static place => place.Ready);

    /// <summary>The one that runs. It has the touches; null for none.</summary>
    public static Celebration? Current { get; private set; }

    /// <summary>Starts from the beginning, with a sound. The actions run from <see cref="Update"/>.</summary>
    /// <param name="refresh">Fills the screen anew while the veil still darkens it.</param>
    public void Play(Id.PkgSe se, Action? refresh = null, Action? on_end = null)
    {
        foreach (var place in places) place.Mount(Ae);
        Sound.Se.Play(se);
        Ae.Play();
        Ae.LoopCount = 1;
        refresh_ = refresh;
        on_end_ = on_end;
        Current = this;
    }

    /// <summary>Once a frame while it runs.</summary>
    public void Update()
    {
        using var turn = Qv.Touch.For(this);
        var ends = Ae.EndFrame || GameUtil.DisplayTap;
        if (refresh_ != null && (ends || Ae.Frame >= Ae.GetMarkerData(Lifting).StartFrame))
        {
            refresh_();
            refresh_ = null;
        }
        if (!ends) return;
        Stop();
        on_end_?.Invoke();
    }

    /// <summary>Ends it without its end action, for a screen that closes.</summary>
    public void Stop()
    {
        Current = null;
        Ae.Stop();
    }

    /// <summary>Draws on the selected layer.</summary>
    public void Disp() => Ae.Disp();

    public void Delete()
    {
        Ae.Delete();
        foreach (var place in places) place.Delete();
    }
}
