/// <summary>A held thing that says "new" until the player has looked at it.</summary>
public interface IMarked
{
    bool IsNew { get; set; }
}
