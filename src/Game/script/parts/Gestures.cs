namespace EventScript;

/// <summary>What the first finger did on an area in one frame.</summary>
internal readonly record struct Gestures(bool Tap, bool Push, bool Edge, bool Flick, bool LongTap)
{
    public bool Has(eCheckType type) => type switch
    {
        eCheckType.Tap => Tap,
        eCheckType.Push => Push,
        eCheckType.Edge => Edge,
        eCheckType.Flick => Flick,
        _ => LongTap,
    };
}
