using Engine;

namespace QvUtil;

public static partial class ExtensionMethod
{
    /// <summary>
    /// Moves a list so that the item stands at a share of its frame: 0 below, .5 in the middle, 1 above.
    /// Answers the list's new place, or 0 when everything fits into the frame and nothing moves.
    /// </summary>
    public static float ScrollToCore(this ScrollArea list, SceneObject item, float align)
    {
        float content = list.Content!.Size.Y, view = list.Object.Size.Y;
        if (content <= view) return 0;
        var bottom = content / 2 + item.GetPosY();
        var place = Math.Clamp((bottom + (item.Size.Y - view) * align) / (content - view), 0, 1);
        list.Normalized = list.Normalized with { Y = place };
        return place;
    }

    public static float ScrollToBeBottom(this ScrollArea list, SceneObject item) => list.ScrollToCore(item, 0);

    public static float ScrollToBeTop(this ScrollArea list, SceneObject item) => list.ScrollToCore(item, 1);

    public static float ScrollToCentering(this ScrollArea list, SceneObject item) => list.ScrollToCore(item, .5f);

    /// <summary>The item's lower edge, as its parent measures.</summary>
    public static float GetPosY(this SceneObject item) => item.LocalPosition.Y - item.Size.Y / 2;
}
