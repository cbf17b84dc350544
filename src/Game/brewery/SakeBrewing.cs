/// <summary>The brewery scene. Not built yet; other scenes choose its first screen here.</summary>
public static class SakeBrewing
{
    public enum SubScene
    {
        None,
        SakeBrewing,
        SakeList,
        SummonTop,
        SummonSingle,
        SummonMulti,
    }

    public static SubScene StartSubScene;
}
