using Engine;

/// <summary>The fall of a unit. It leaves its cell at once, and its figure darkens and fades out.</summary>
public class ActDead(Unit unit) : ActProc(unit)
{
    const float FadeSeconds = 1;

    Tween? tweener_;

    public override void Delete()
    {
        tweener_?.Stop();
        tweener_ = null;
    }

    public override void Start()
    {
        Active = true;
        var figure = Actor.SpineObj;
        tweener_ = Tween.Value(
            this, 1, 0, FadeSeconds, left => figure.Col = new(left, left, left, left), Eases.InOutQuad);
        LeaveCell();
    }

    public override void Main()
    {
        if (tweener_ is { Running: true }) return;
        tweener_ = null;
        Actor.IsEnd = true;
        Actor.HideFigure();
        Active = false;
    }

    protected virtual void LeaveCell() => Actor.CurrentGrid?.RemoveAlly();
}
