using Layers = AeId.MaterialIconSmallName192;

/// <summary>
/// Fills the icons of every kind of thing. The screen owns the icon's animation and the atlas of its parts and gives
/// both first; the picture of the thing comes from an atlas of its own and appears when that is loaded, so nobody waits
/// for it.
/// </summary>
public static partial class IconUtil
{
    readonly record struct IconSetData(Qv.AeLayer Layer, Qv.Atlas IconAtlas);

    /// <summary>Layers whose pictures still load.</summary>
    static readonly List<IconSetData> list_ = [];

    static Qv.Task? task_;

    /// <summary>The frame in which the first of them was asked for.</summary>
    static long asked_;

    /// <summary>
    /// Pictures are on their way: what comes in now would show empty frames. On a slow machine nobody waits longer than
    /// a third of a second.
    /// </summary>
    public static bool IsLoading => list_.Count > 0 && Engine.App.Frame - asked_ < Qv.Define.FRAME_RATE / 3;

    /// <summary>Rim of all texts.</summary>
    static readonly Qv.ColorEx Ink = new(0x4A2B3AFF);

    /// <summary>
    /// Shows the first sprite of an atlas on a layer, now or when it is loaded. The layer then no longer waits for an
    /// earlier picture.
    /// </summary>
    public static void IconTaskSet(Qv.AeLayer layer, Qv.Atlas atlas)
    {
        IconTaskCancel(layer);
        if (atlas.Ready)
        {
            Show(layer, atlas, 0);
            return;
        }
        if (list_.Count == 0) asked_ = Engine.App.Frame;
        list_.Add(new(layer, atlas));
        task_ ??= new(IconTaskMain, Qv.Priority.QV_SCENE_MAIN);
    }

    /// <summary>The same for an atlas that is still to be asked for.</summary>
    public static void IconTaskSet(Qv.AeLayer layer, Id.Atlas id) => IconTaskSet(layer, Loader.Atlas.LoadAsync(id));

    public static void IconTaskSet(Qv.AeLayer layer, string name) => IconTaskSet(layer, Loader.Atlas.LoadAsync(name));

    /// <summary>
    /// Shows the picture of a <see cref="MasterBanner"/> row once it is loaded; nothing when there is no such row.
    /// </summary>
    public static void SetBanner(Qv.AeLayer layer, int banner)
    {
        IconTaskCancel(layer);
        layer.Texture = null;
        if (MasterData.Banner.ContainsKey(banner)) IconTaskSet(layer, MasterData.Banner[banner].image_path);
    }

    /// <summary>The layer waits for no picture any more: something else will show on it.</summary>
    public static void IconTaskCancel(Qv.AeLayer layer)
    {
        for (var i = list_.Count - 1; i >= 0; i--)
            if (list_[i].Layer == layer) list_.RemoveAt(i);
    }

    public static void IconTaskMain()
    {
        for (var i = list_.Count - 1; i >= 0; i--)
        {
            var (layer, atlas) = list_[i];
            if (!atlas.Ready) continue;
            Show(layer, atlas, 0);
            list_.RemoveAt(i);
        }
        if (list_.Count == 0) Stop();
    }

    /// <summary>Nobody waits any more; after a change of scene.</summary>
    public static void Clear()
    {
        Stop();
        Forget();
    }

    static void Stop()
    {
        task_?.Clear();
        task_ = null;
        list_.Clear();
    }

    /// <summary>Marks a character or a sake card as chosen, or not.</summary>
    public static void ShowCharaChosen(Qv.AePlayer icon, bool chosen) => ShowRing(
        icon, chosen, AeId.CharacterIcon.SelectFrame, AeId.CharacterIcon.StarMark, AeId.CharacterIcon.StarFront);

    /// <summary>Marks a thing as chosen, or not.</summary>
    public static void ShowChosen(Qv.AePlayer icon, bool chosen) =>
        ShowRing(icon, chosen, Layers.Select, Layers.Star, Layers.StarFront);

    // The ring lies over the icon's stars, so these are drawn once more in front of it.
    static void ShowRing(Qv.AePlayer icon, bool chosen, int ring, int stars, int stars_in_front)
    {
        icon[ring].Visible = chosen;
        icon[stars_in_front].Visible = chosen && icon[stars].Visible;
        icon[stars_in_front].Texture = icon[stars].Texture;
    }

    static void Show(Qv.AeLayer layer, Qv.Atlas atlas, int sprite)
    {
        layer.Visible = true;
        layer.Texture = atlas[sprite];
    }

    static void Show(Qv.AeLayer layer, string text)
    {
        layer.Visible = true;
        layer.String = text;
        layer.Environment!.EdgeCol = Ink;
    }

    /// <summary>An amount, red when it is too little. Red can be read on every picture only with a light rim.</summary>
    static void Show(Qv.AeLayer layer, string text, bool enough)
    {
        Show(layer, enough ? text : Red(text));
        if (!enough) layer.Environment!.EdgeCol = Qv.ColorEx.White;
    }
}
