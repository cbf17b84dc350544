using System.Numerics;
using Engine;

namespace Script;

/// <summary>
/// Seven plain masks below "UICanvas"/"TutorialUI". Each darkens the screen around an engine button:
/// the first six lie on the tabs of home's footer, the last in the middle of the screen.
/// </summary>
public sealed class TutorialMasks : Component
{
    const uint Shade = 0x1C142A90;

    static readonly Qv.Rect[] holes_ =
    [
        .. Enumerable.Range(0, 6).Select(tab => new Qv.Rect(-925 + 316 * tab, -530, 270, 130)),
        new(-240, -90, 480, 180),
    ];

    static TutorialMasks? instance_;

    Qv.Task task_;
    int shown_;

    /// <summary>Shows a mask and returns its object. The masks are made at their first use in a scene.</summary>
    public static SceneObject Show(int index)
    {
        Hide();
        if (instance_ is not { Destroyed: false }) instance_ = Build();
        instance_.shown_ = index;
        instance_.task_ = new(instance_.Disp, Qv.Priority.USER_SCRIPT_EVENT_DISP2);
        instance_.Object.Active = true;
        instance_.Shown.Active = true;
        return instance_.Shown;
    }

    public static void Hide()
    {
        instance_?.task_.Clear();
        if (instance_ is not { Destroyed: false }) return;
        instance_.Shown.Active = false;
        instance_.Object.Active = false;
    }

    SceneObject Shown => Object.Get<ObjectLinker>()!.GetObject(shown_)!;

    static TutorialMasks Build()
    {
        var canvas = new SceneObject("UICanvas");

        // Above every list of the scene.
        canvas.Add<Canvas>().Order = int.MaxValue;
        var root = new SceneObject("TutorialUI", canvas);
        var linker = root.Add<ObjectLinker>();
        foreach (var hole in holes_)
        {
            var mask = new SceneObject($"Mask{linker.LineObject.Count + 1}", root) { Active = false };
            var button = new SceneObject("Button", mask) { Size = new Vector2(hole.W, hole.H) };
            button.LocalPosition = new(hole.X + hole.W / 2, hole.Y + hole.H / 2, 0);
            button.Add<Button>();
            linker.LineObject.Add(mask);
        }
        return root.Add<TutorialMasks>();
    }

    void Disp() => EventScript.Spotlight.Darken(holes_[shown_], Shade);
}
