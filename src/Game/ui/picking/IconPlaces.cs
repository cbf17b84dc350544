using QvUtil;

/// <summary>
/// Places in a layout that hold the icons of characters or dishes: the ten feeds of a fusion or a sale, or a single
/// base. They are filled from the first on; an empty place shows nothing but still takes taps.
/// </summary>
public sealed class IconPlaces : IScreenPart
{
    readonly FeedKind kind_;
    readonly string[] layers_;
    readonly Qv.AePlayer[] icons_;
    Qv.AePlayer host_;

    /// <summary>Starts loading an icon for each of the layers.</summary>
    public IconPlaces(FeedKind kind, Id.Ae icon, params string[] layers)
    {
        kind_ = kind;
        layers_ = layers;
        Atlas = Loader.Atlas.LoadAsync(kind.IconAtlas);
        icons_ = [.. layers.Select(_ => Loader.AePlayer.LoadAsync(icon, Atlas))];
    }

    /// <summary>The atlas of the icons' parts.</summary>
    public Qv.Atlas Atlas { get; }

    /// <summary>How many places are filled.</summary>
    public int Count { get; private set; }

    public bool Ready => Atlas.Ready && Array.TrueForAll(icons_, static icon => icon.Ready);

    /// <summary>The place that was tapped in this frame, filled or not; -1 for none.</summary>
    public int TapIndex => IndexOf(static layer => layer.Tap, layers_.Length);

    /// <summary>The filled place that was pressed long in this frame; -1 for none.</summary>
    public int LongTapIndex => IndexOf(static layer => layer.LongTap, Count);

    public Qv.AePlayer this[int place] => icons_[place];

    /// <summary>Ten places, whose layers have this name and the numbers 01 to 10.</summary>
    public static IconPlaces Ten(FeedKind kind, Id.Ae icon, string layer) =>
        new(kind, icon, [.. Enumerable.Range(1, FeedKind.Most).Select(number => $"{layer}{number:00}")]);

    /// <summary>Puts the icons into their layers, once everything is loaded.</summary>
    public void Mount(Qv.AePlayer host)
    {
        host_ = host;
        for (var i = 0; i < icons_.Length; i++) host[layers_[i]].AePlayer = icons_[i];
    }

    /// <summary>Shows these held things, on demand with their warning marks, and empties the other places.</summary>
    public void Show(IReadOnlyList<long> uids, bool warning = false) =>
        Show(uids.Count, (icon, place) => kind_.SetIcon(icon, Atlas, uids[place], warning));

    /// <summary>Lets the caller fill the first places, and empties the others.</summary>
    public void Show(int count, Action<Qv.AePlayer, int> fill)
    {
        Count = count;
        for (var i = 0; i < icons_.Length; i++)
        {
            icons_[i].Stop();
            if (i >= count) continue;
            fill(icons_[i], i);
            icons_[i].Play();
        }
    }

    public void Delete() => icons_.SafeDelete();

    int IndexOf(Func<Qv.AeLayer, bool> touched, int places)
    {
        for (var i = 0; i < places; i++)
            if (touched(host_[layers_[i]])) return i;
        return -1;
    }
}
