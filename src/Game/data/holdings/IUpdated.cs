/// <summary>
/// A held thing that takes its changes from a record of the server. Kinds without this are replaced whole.
/// </summary>
public interface IUpdated<TRecord>
{
    void SetData(TRecord record);
}
