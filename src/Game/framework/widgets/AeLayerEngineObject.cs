namespace QvUtil;

/// <summary>Carries an object of the scene, such as an effect, to the middle of a layer.</summary>
public class AeLayerEngineObject(Engine.SceneObject engineObject, Engine.Camera camera) : Qv.AeLayer
{
    public Engine.SceneObject? EngineObject = engineObject;

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        SetPosNormal(player, ref key);
        if (EngineObject == null) return;
        var screen = new System.Numerics.Vector2((pos_.X0 + pos_.X2) / 2, (pos_.Y0 + pos_.Y2) / 2).QvToScreenPos();
        // As far from the camera as the plane that the object stands on.
        var place = camera.ScreenToWorld(new(screen, MathF.Abs(camera.Object.Position.Z)));
        EngineObject.Position = place with { Z = 0 };
        EngineObject.Active = true;
    }
}
