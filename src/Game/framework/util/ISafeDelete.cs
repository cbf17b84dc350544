namespace QvUtil;

/// <summary>Owns something that has to be given back.</summary>
public interface ISafeDelete
{
    void Delete();
}
