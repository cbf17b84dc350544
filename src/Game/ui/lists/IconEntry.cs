/// <summary>
/// One entry of an <see cref="IconGrid{TEntry}"/>: a held thing and whether it is, or can be, chosen.
/// </summary>
public abstract class IconEntry(IconEntry.eStatus status)
{
    public enum eStatus
    {
        Enabled,

        /// <summary>Greyed by the owner, or locked out as a favourite.</summary>
        Disable,
        Select,

        /// <summary>Greyed because the choice is full.</summary>
        SelectMaxDisable,
    }

    public abstract long UID { get; }

    /// <summary>The owner sets it when it makes the entry; from then on the grid keeps it.</summary>
    public eStatus Status { get; set; } = status;

    public bool IsGrey => Status is eStatus.Disable or eStatus.SelectMaxDisable;
}
