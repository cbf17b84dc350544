using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The toolkit's part of the library screen: two tabs and a list behind each. It belongs to the home scene and waits
/// there, switched off.
/// </summary>
public static class LibraryPanel
{
    const string CanvasName = "UICanvas", PanelName = "LibraryUI";

    const int Rows = 5, Columns = 8, FirstList = 3;

    static readonly Vector2 cell_ = new(182, 206);

    public static void Build()
    {
        var canvas = new SceneObject(CanvasName);
        canvas.Add<ScrollViewCanvas>();
        var panel = new SceneObject(PanelName, canvas) { Active = false };
        panel.Add<ObjectLinker>().LineObject =
        [
            With<ToggleGroup>("Tabs"), With<Toggle>("CharaTab"), With<Toggle>("ArmsTab"),
            ScrollViewVerticalListBase.Build<LibraryCharaList>(new("CharaList", panel), Rows, Columns, cell_).Object,
            ScrollViewVerticalListBase.Build<LibraryArmsList>(new("ArmsList", panel), Rows, Columns, cell_).Object,
        ];

        SceneObject With<T>(string name) where T : Component, new() => new SceneObject(name, panel).Add<T>().Object;
    }

    public static SceneObject Find() => Scenes.Roots.First(root => root.Name == CanvasName).Find(PanelName)!;

    /// <summary>In the order of the tabs.</summary>
    public static LibraryList[] Lists(ObjectLinker panel) =>
        [panel.GetObject<LibraryList>(FirstList)!, panel.GetObject<LibraryList>(FirstList + 1)!];
}
