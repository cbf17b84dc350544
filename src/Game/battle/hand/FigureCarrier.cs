using System.Numerics;
using Engine;

/// <summary>Carries the figure of a dragged slot above the finger, where it dangles and swings.</summary>
public sealed class FigureCarrier
{
    public const float DRAG_Y_OFFSET = 180;

    const float Tilt = -45, Swing = 15, SwingSeconds = .5f;

    static readonly Vector3 Grip = new(-50, -100, 0);

    SceneObject? org_parent_;

    public SceneObject Rotate { get; } = new("Rotate");

    /// <summary>Null while nobody is carried.</summary>
    public SpineObject? Figure { get; private set; }

    public void Take(SpineObject figure)
    {
        Figure = figure;
        org_parent_ = figure.Trans.Parent;
        figure.Trans.SetParent(Rotate, false);
        figure.Trans.LocalPosition = Grip;
        figure.Trans.LocalRotation = Turn(Tilt);
        figure.Trans.LocalScale = Vector3.One;
        Rotate.LocalRotation = Turn(-Swing);
        Follow();
        Tween.Value(this, -Swing, Swing, SwingSeconds, angle => Rotate.LocalRotation = Turn(angle))
            .ThereAndBack()
            .InRealTime();
    }

    public void Follow() => Rotate.LocalPosition = new(Qv.Touch.X(0), Qv.Touch.Y(0) + DRAG_Y_OFFSET, 0);

    /// <summary>Lets go of the figure. Its slot puts it back into its place.</summary>
    public void Drop()
    {
        Tween.Stop(this);
        if (Figure is { Ready: true }) Figure.Trans.SetParent(org_parent_, false);
        Figure = null;
    }

    static Quaternion Turn(float degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
}
