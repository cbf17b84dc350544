namespace Qvam;

/// <summary>The 64-bit FNV-1 hash: multiply, then mix the byte in.</summary>
public static class Hash
{
    internal const ulong Start = 0xcbf29ce484222325, Prime = 0x100000001b3;

    public static ulong GetCode(ReadOnlySpan<byte> bytes)
    {
        var hash = Start;
        foreach (var value in bytes)
            hash = hash * Prime ^ value;
        return hash;
    }
}
