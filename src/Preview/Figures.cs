using System.Globalization;
using Engine;
using Formats;
using QvUtil;

namespace Preview;

/// <summary>Characters between the layouts behind and before them.</summary>
static class Figures
{
    const int Depth = ((int)Qv.LayerDepth.BACK + (int)Qv.LayerDepth.MAIN) / 2;

    static Camera? camera;

    /// <summary>
    /// "1001@-250,-385,0.48": the home figure of that character, where it stands and the scale that the game gives it.
    /// "Enemy_2001" is one of the board.
    /// </summary>
    public static void Show(Sources sources, string words)
    {
        var parts = words.Split('@', ',');
        var numbers = parts.Skip(1)
            .Select(part => float.Parse(part, CultureInfo.InvariantCulture))
            .Concat([0f, 0f, .5f])
            .ToArray();
        var file = FigureFile.Read(sources.Item(
            "Prefab",
            char.IsAsciiDigit(parts[0][0]) ? $"Figure/Home/Chara_{parts[0]}_01" : "Figure/Board/" + parts[0],
            ".figure"));
        var place = Qvam.Templates.Make(file).Create();
        place.SetLayerAll(Qv.Layer.MAIN_SPINE);
        place.LocalPosition = new(numbers[0], numbers[1], 0);
        place.LocalScale = new(numbers[2]);
        place.GetInChildren<Figure>()!.Set(0, "IDLE", true);
        camera ??= MakeCamera();
    }

    static Camera MakeCamera()
    {
        var made = new SceneObject("Figures").Add<Camera>();
        made.Depth = Depth;
        made.Clear = ClearFlags.Depth;
        made.CullingMask = 1u << (int)Qv.Layer.MAIN_SPINE;
        made.Resize();
        return made;
    }
}
