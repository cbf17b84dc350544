using Engine;
using Qv;

/// <summary>Loads scenes by name and holds the draw layers that the game adds to those of the framework.</summary>
public static class GameManager
{
    static readonly (Layer Layer, LayerDepth Depth)[] layers_ =
        [(Layer.MAIN2, LayerDepth.MAIN2), (Layer.MAIN3, LayerDepth.MAIN3), (Layer.TOP, LayerDepth.TOP)];

    public static void Init()
    {
        foreach (var (layer, depth) in layers_) Graphic.CreateLayer(layer, (float)depth, ClearFlags.Nothing, true);
    }

    public static void OnDestroy()
    {
        foreach (var (layer, _) in layers_) Graphic.DeleteLayer(layer);
    }

    /// <summary>Every change of scene goes through here.</summary>
    public static void LoadScene(string name) => SceneManager.LoadScene(name);

    /// <summary>Ask this first when the name comes from the server or from a table.</summary>
    public static bool Exists(string name) => Scenes.Exists(name);
}
