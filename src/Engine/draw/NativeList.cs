using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A list outside the collected memory, so that a frame's vertices cost no copy and no garbage.</summary>
internal sealed unsafe class NativeList<T>(int capacity) where T : unmanaged
{
    public T* Pointer { get; private set; } = (T*)NativeMemory.Alloc((nuint)capacity, (nuint)sizeof(T));

    public int Count { get; private set; }

    public Span<T> All => new(Pointer, Count);

    /// <summary>Room for more at the end, not cleared; valid until the next call.</summary>
    public Span<T> Add(int count)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        var start = Count;
        if (start + count > capacity) Grow(start + count);
        Count += count;
        return new Span<T>(Pointer + start, count);
    }

    public void Clear() => Count = 0;

    void Grow(int needed)
    {
        capacity = Math.Max(needed, capacity * 2);
        Pointer = (T*)NativeMemory.Realloc(Pointer, (nuint)capacity * (nuint)sizeof(T));
    }
}
