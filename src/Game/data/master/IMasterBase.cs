/// <summary>A master table as the loader sees it.</summary>
public interface IMasterBase
{
    void Create();
    void Destroy();
}
