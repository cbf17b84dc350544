using Engine;

// The looks of the cells. A cell keeps its mesh and exchanges its materials.
public sealed partial class GridField
{
    /// <summary>The child of a cell that shows its card, or without one the ornament of its terrain.</summary>
    internal const string CardQuad = "Quad";

    public Material MatCursorRed { get; private set; }
    public Material MatCursorGreen { get; private set; }

    /// <summary>The material of a cell without terrain.</summary>
    public Material MatDefault { get; private set; }

    /// <summary>A material that shows nothing.</summary>
    public Material MatEmpty { get; private set; }

    /// <summary>The materials of cells by terrain type.</summary>
    public Dictionary<int, Material> MatTerrain { get; } = [];

    /// <summary>The materials by terrain type of the ornament that lies on a cell without a card.</summary>
    public Dictionary<int, Material> MatTerrainCard { get; } = [];

    /// <summary>The materials of cards by card id.</summary>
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

        // Some white light on top. Without it the pure colours would be too harsh beside the game's palette.
        material.SetColor("_HighlightColor", Color.White with { A = .24f });
        return material;
    }

    /// <summary>
    /// Returns a copy of a template's material. The board's fades write into it, and the next battle may use the
    /// template too.
    /// </summary>
    static Material CopyMaterial(Qv.Prefab prefab, string? child = null)
    {
        var sample = prefab.GetObject(false);
        var copy = new Material((child == null ? sample : sample.Find(child)!).Get<Renderer>()!.SharedMaterial!);
        prefab.ReturnObject(sample);
        return copy;
    }
}
