namespace Engine;

/// <summary>At most one of its toggles is on.</summary>
public sealed class ToggleGroup : Component
{
    public bool AllowNone;

    internal void SwitchOff()
    {
        var all = SceneLoop.All;
        for (var i = 0; i < all.Count; i++)
            if (all[i] is Toggle toggle && toggle.Group == this) toggle.Set(false);
    }
}
