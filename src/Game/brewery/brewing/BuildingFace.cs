/// <summary>The taps and flows of one face of the brewery's page.</summary>
public abstract class BuildingFace(UIBrewingBuilding screen)
{
    protected UIBrewingBuilding Screen => screen;

    protected Qv.AePlayer Ae => screen.Page.Ae;

    /// <summary>Once a frame while the face is shown and the screen takes input.</summary>
    public abstract void Update();
}
