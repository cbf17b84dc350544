using Engine;

// The looks of the cells. A cell keeps its mesh and exchanges its materials.
public sealed partial class GridField
{
    /// <summary>The child of a cell that shows its card, or without one the ornament of its terrain.</summary>
    internal const string CardQuad = "Quad";

    public Material MatCursorRed { get; private set; }
    public Material MatCursorGreen { get; private set; }

    /// <summary>A cell without terrain.</summary>
    public Material MatDefault { get; private set; }

    /// <summary>Shows nothing.</summary>
    public Material MatEmpty { get; private set; }

    /// <summary>By terrain type.</summary>
    public Dictionary<int, Material> MatTerrain { get; } = [];

    /// <summary>By terrain type: what lies on the cell while it has no card.</summary>
    public Dictionary<int, Material> MatTerrainCard { get; } = [];

    /// <summary>By card id.</summary>
    public Dictionary<int, Material> MatCard { get; } = [];

    void SetMaterial()
    {
        MatCursorGreen = CursorMaterial(new(0, 1, 0));
        MatCursorRed = CursorMaterial(new(1, 0, 0));
        MatDefault = CopyMaterial(cell_prefab_);
        MatEmpty = CopyMaterial(cell_prefab_, CardQuad);
        foreach (var (type, prefab) in terrain_prefabs_)
        {
            MatTerrain[type] = CopyMaterial(prefab);
            MatTerrainCard[type] = CopyMaterial(prefab, CardQuad);
        }

        foreach (var (card, prefab) in card_prefabs_) MatCard[card] = CopyMaterial(prefab);
    }

    Material CursorMaterial(Color tint)
    {
        var material = CopyMaterial(cursor_prefab_);
        material.SetColor("_TintColor", tint);

        // Some white light on top, or the pure colours would glare beside the game's palette.
        material.SetColor("_HighlightColor", Color.White with { A = .24f });
        return material;
    }

    /// <summary>Always a copy: the board's fades write into it, and the template may serve the next battle.</summary>
    static Material CopyMaterial(Qv.Prefab prefab, string? child = null)
    {
        var sample = prefab.GetObject(false);
        var copy = new Material((child == null ? sample : sample.Find(child)).Get<Renderer>().SharedMaterial);
        prefab.ReturnObject(sample);
        return copy;
    }
}
