using Engine;
using QvUtil;

/// <summary>
/// A panel that slides in from the left and tells what is being dragged. It moves in real time: the battle is paused.
/// </summary>
public abstract class UIDetailPanel(Id.Ae layout, Qv.Atlas atlas) : ISafeDelete
{
    public const float IN_TIME = .3f, MOVE_X = 200;

    protected readonly Qv.AePlayer ae_ = Loader.AePlayer.LoadAsync(layout, atlas);
    protected readonly Qv.Atlas atlas_ = atlas;

    public void Stop()
    {
        if (ae_.Active) Slide(ae_.Alpha, 0, ae_.Stop);
    }

    public void Disp() => ae_.Disp();

    public void Delete()
    {
        Tween.Stop(this);
        ae_.SafeDelete();
    }

    protected void SlideIn()
    {
        ae_.Play();
        Place(0);
        Slide(0, 1, null);
    }

    protected void Label(int layer, Id.SYSTEM_TEXT text, params ReadOnlySpan<object> values) =>
        ae_[layer].String = MasterData.TextSystem.Format(text, values);

    void Slide(float from, float to, Action? done)
    {
        Tween.Stop(this);
        Tween.Value(this, from, to, IN_TIME, Place, Eases.OutQuart, done).InRealTime();
    }

    void Place(float shown)
    {
        ae_.X = (shown - 1) * MOVE_X;
        ae_.Alpha = shown;
    }
}
