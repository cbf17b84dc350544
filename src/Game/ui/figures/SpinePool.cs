/// <summary>Character figures that are used again. Not built yet.</summary>
public static class SpinePool
{
    public static void Clear() { }
}
