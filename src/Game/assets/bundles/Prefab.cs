namespace Qvam;

public class Prefab : Request<Engine.Template>
{
    public Engine.SceneObject Instantiate() => Asset!.Create();
}
