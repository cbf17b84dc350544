/// <summary>One thing that the player holds.</summary>
public abstract class HoldDataBase
{
    /// <summary>A copy of its own; what it refers to is shared unless the kind says otherwise.</summary>
    public virtual HoldDataBase Clone() => (HoldDataBase)MemberwiseClone();
}
