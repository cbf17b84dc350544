namespace Qv;

/// <summary>
/// Work that runs once a frame until it is cleared. All tasks stand in one list, ordered by priority, equal ones by
/// age.
/// </summary>
public sealed class Task
{
    public delegate void Func();

    const Priority Last = (Priority)0xFFFF;

    /// <summary>Head and end of the ring.</summary>
    static readonly Task entry_ = new();

    /// <summary>
    /// Where the walk stands: the task whose function runs now, or the one before it once that is gone.
    /// </summary>
    static Task? now_;

    /// <summary>The task whose function runs now, linked or not.</summary>
    static Task? running_;

    Task prev_, next_;
    Func? func_;

    Task()
    {
        Priority = Last;
        prev_ = next_ = this;
    }

    public Task(Func func, Priority priority) => Set(func, priority);

    public Priority Priority { get; set; }

    /// <summary>How many tasks are in the list.</summary>
    internal static int Count
    {
        get
        {
            var count = 0;
            for (var task = entry_.next_; task != entry_; task = task.next_) count++;
            return count;
        }
    }

    public static Task Create(Func func, Priority priority) => new(func, priority);

    /// <summary>Links the task behind all of the same priority, after taking it from its old place.</summary>
    public void Set(Func func, Priority priority)
    {
        Clear();
        Priority = priority;
        func_ = func;
        next_ = entry_.next_;
        while (priority >= next_.Priority) next_ = next_.next_;
        prev_ = next_.prev_;
        prev_.next_ = next_.prev_ = this;
    }

    /// <summary>Another function at the same place; for a linked task.</summary>
    public void Set(Func func)
    {
        if (func_ != null) func_ = func;
    }

    /// <summary>
    /// Takes the task out of the list. Allowed at any time, also for the running task and for one that is not linked.
    /// </summary>
    public void Clear()
    {
        if (func_ == null) return;
        // The walk goes on behind the predecessor and misses nothing.
        if (this == now_) now_ = prev_;
        prev_.next_ = next_;
        next_.prev_ = prev_;
        prev_ = next_ = null!;
        func_ = null;
    }

    /// <summary>Clears the running task; a second call clears nothing else.</summary>
    public static void ClearSelf() => running_?.Clear();

    /// <summary>
    /// Runs all tasks once. A task linked meanwhile takes part when it stands behind the running one.
    /// </summary>
    internal static void Update()
    {
        for (now_ = entry_.next_; now_ != entry_; now_ = now_!.next_) (running_ = now_).func_!();
        now_ = running_ = null;
    }

    /// <summary>Clears every task, for a frame driver that begins anew in the same process.</summary>
    internal static void ClearAll()
    {
        now_ = running_ = null;
        while (entry_.next_ != entry_) entry_.next_.Clear();
    }
}
