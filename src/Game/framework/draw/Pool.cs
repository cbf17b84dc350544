namespace Qv;

/// <summary>
/// Objects that are handed out anew every frame. It grows to what the fullest frame needs and never shrinks.
/// </summary>
public sealed class Pool<T> where T : class, new()
{
    T[] items;
    int use;

    public Pool(int size)
    {
        items = new T[size];
        foreach (ref var item in items.AsSpan()) item = new();
    }

    /// <summary>Those handed out since the last <see cref="Rewind"/>, in order.</summary>
    public ReadOnlySpan<T> Used => items.AsSpan(0, use);

    public T Get()
    {
        if (use == items.Length) Array.Resize(ref items, use + use / 2 + 1);
        return items[use++] ??= new();
    }

    public void Rewind() => use = 0;
}
