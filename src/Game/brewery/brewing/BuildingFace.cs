/// <summary>The taps and flows of one face of the brewery's page.</summary>
public abstract class BuildingFace(UIBrewingBuilding screen)
{
    protected UIBrewingBuilding Screen => screen;

    protected Qv.AePlayer Ae => screen.Page.Ae;

    /// <summary>Once a frame while the face is shown and the screen takes input.</summary>
    public abstract void Update();

    /// <summary>Accepts a tap: its sound plays, and the screen waits for the flow that it begins.</summary>
    protected bool Begins(bool tap)
    {
        if (!tap) return false;
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        screen.Wait();
        return true;
    }
}
