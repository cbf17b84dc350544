using System.Numerics;

namespace QvUtil;

/// <summary>Carries a figure to the middle of a layer.</summary>
public class AeLayerFigure(Engine.SceneObject figure) : Qv.AeLayer
{
    public Engine.SceneObject? EngineObject = figure;
    public Vector2 Offset;

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        SetPosNormal(player, ref key);
        if (EngineObject == null) return;
        EngineObject.Position = new((pos_.X0 + pos_.X2) / 2 + Offset.X, (pos_.Y0 + pos_.Y2) / 2 + Offset.Y, 0);
        EngineObject.Active = true;
    }
}
