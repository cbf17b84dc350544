namespace Qv;

/// <summary>
/// Objects that are handed out anew every frame. It grows to what the fullest frame needs and never shrinks.
/// </summary>
public sealed class Pool<T> where T : class, new()
{
    T[] items_;
    int use_;

    public Pool(int size)
    {
        items_ = new T[size];
        foreach (ref var item in items_.AsSpan()) item = new();
    }

    /// <summary>Those handed out since the last <see cref="Rewind"/>, in order.</summary>
    public ReadOnlySpan<T> Used => items_.AsSpan(0, use_);

    public T Get()
    {
        if (use_ == items_.Length) Array.Resize(ref items_, use_ + use_ / 2 + 1);
        return items_[use_++] ??= new();
    }

    public void Rewind() => use_ = 0;
}
