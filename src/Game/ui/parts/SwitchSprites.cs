/// <summary>Finds the sprites of what is on or off: check boxes, tabs, locks.</summary>
public static class SwitchSprites
{
    /// <summary>The sprite of that name, or its twin that ends in "On".</summary>
    public static Qv.Atlas.Texture Switch(this Qv.Atlas atlas, string name, bool on) => atlas[on ? name + "On" : name];
}
