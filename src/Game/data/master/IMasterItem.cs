/// <summary>A row of a master table.</summary>
public interface IMasterItem
{
    int MasterId { get; }
}
