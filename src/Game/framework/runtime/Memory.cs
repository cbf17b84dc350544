namespace Qv;

/// <summary>Gives back what nothing refers to any more, after a change of scene.</summary>
public static class Memory
{
    /// <summary>Other threads go on allocating, so the size need not ever stand still.</summary>
    const int MostRounds = 4;

    public static void Clear()
    {
        var previous = -1L;
        for (var round = 0; round < MostRounds && GC.GetTotalMemory(false) is var size && size != previous; round++)
        {
            GC.Collect();
            previous = size;
        }
    }
}
