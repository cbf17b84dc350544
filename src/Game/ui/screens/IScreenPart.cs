/// <summary>A piece of a screen that loads animations of its own. The screen waits for it and releases it.</summary>
public interface IScreenPart : QvUtil.ISafeDelete
{
    bool Ready { get; }
}
