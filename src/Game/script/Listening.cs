namespace Script;

/// <summary>A moment in which a part of the script sees the touches. Afterwards the gate is as it was.</summary>
public readonly ref struct Listening
{
    readonly bool before_;

    internal Listening(bool allowed)
    {
        before_ = Qv.Touch.Enable;
        Qv.Touch.Enable = allowed;
    }

    public void Dispose() => Qv.Touch.Enable = before_;
}
