/// <summary>The cipher of request and reply bodies.</summary>
public static class AESManager
{
    public enum AESType
    {
        NONE,
        NORMAL,
        PROJECT_MANAGER,
    }
}
