using Engine;

/// <summary>Hands out the lists and other parts of an object template by their number.</summary>
public sealed class ObjectLinker : Component
{
    public List<SceneObject> LineObject = [];

    public SceneObject GetObject(int index) => LineObject[index];

    public T? GetObject<T>(int index) where T : class => LineObject[index].Get<T>();
}
