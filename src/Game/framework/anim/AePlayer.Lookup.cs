namespace Qv;

// Markers and layers by index (the generated constants) and by name.
public sealed partial class AePlayer
{
    Marker[] marker_ = [];
    Dictionary<string, int> marker_dic_ = [], layer_dic_ = [];
    LayerData[] layer_ = [];

    /// <summary>A layout with this marker has its own movement for coming.</summary>
    bool comes_by_itself_;

    /// <summary>The marker of its own movement for going, or -1.</summary>
    int out_marker_ = -1;

    /// <summary>Number of layers.</summary>
    public int Length => layer_.Length;

    /// <summary>The object that draws a layer; another one can take its place.</summary>
    public AeLayer this[int index]
    {
        get => layer_[index].AeLayer;
        set => layer_[index].AeLayer = value;
    }

    public AeLayer this[string name]
    {
        get => this[GetLayerNo(name)];
        set => this[GetLayerNo(name)] = value;
    }

    /// <summary>Of several layers named alike the first.</summary>
    public int GetLayerNo(string name) => Find(layer_dic_, name, "layer");
    public bool CheckLayerName(string name) => layer_dic_.ContainsKey(name);

    /// <summary>Null for a layer whose name an earlier one has.</summary>
    public string? GetLayerName(int index) => NameOf(layer_dic_, index);

    public int MarkerCount => marker_.Length;
    public int GetMarkerNo(string name) => Find(marker_dic_, name, "marker");
    public bool CheckMarkerName(string name) => marker_dic_.ContainsKey(name);
    public string? GetMarkerName(int index) => NameOf(marker_dic_, index);
    public Marker GetMarkerData(int index) => marker_[index];
    public Marker GetMarkerData(string name) => marker_[GetMarkerNo(name)];

    static int Find(Dictionary<string, int> names, string name, string what) =>
        names.TryGetValue(name, out var index)
            ? index
            : throw new KeyNotFoundException($"the animation has no {what} {name}");

    static string? NameOf(Dictionary<string, int> names, int index)
    {
        foreach (var (name, i) in names)
            if (i == index) return name;
        return null;
    }
}
