/// <summary>How far the player is with the quests of one difficulty in a region.</summary>
public enum RegionClearState
{
    /// <summary>The region has no such quest.</summary>
    None,
    NotClear,
    Clear,
}
