using QvUtil;
using Layers = AeId.DeckIconSmall;
using Top = AeId.DeckIconSmallRarity;

/// <summary>
/// One slot of a team's page: a character's figure on the frame of its element with its combat power, or a card with
/// its cost. An empty slot draws nothing, so that the page's blank mark shows.
/// </summary>
public sealed class UITeamCharaIcon : IScreenPart
{
    const float SCALE = 1.2f;

    /// <summary>How far the feet stand above the lower edge of the picture.</summary>
    const float Y_OFFSET = 30;

    /// <summary>The frame of a card, by rarity.</summary>
    static readonly string[] RARE_FRAME = ["FrameSilver", "FrameSilver", "FrameGold", "FrameGold", "FrameRainbow"];

    readonly Qv.Atlas atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.DeckIcon);
    readonly Qv.AePlayer ae_;

    /// <summary>Number and stars, which lie in front of the figure.</summary>
    readonly Qv.AePlayer ae_top_;

    /// <summary>All slots of the editor.</summary>
    readonly IReadOnlyList<UITeamCharaIcon> icons_;

    Qv.AeLayer plus_layer_;

    public UITeamCharaIcon(IReadOnlyList<UITeamCharaIcon> icons)
    {
        icons_ = icons;
        ae_ = Loader.AePlayer.LoadAsync(Id.Ae.DeckIconSmall, atlas_);
        ae_top_ = Loader.AePlayer.LoadAsync(Id.Ae.DeckIconSmallRarity, atlas_);
    }

    /// <summary>-1 for an empty slot.</summary>
    public long UID { get; private set; } = -1;

    public DeckStuff.CardType Type { get; private set; }

    public ReplaceableObject ReSpine { get; private set; } = new();

    public bool Ready => ae_.Ready && ae_top_.Ready;

    public bool Tap => plus_layer_.Tap;

    public bool LongTap => UID > 0 && plus_layer_.LongTap;

    /// <summary>Takes its place on the page; the blank mark below it takes the taps.</summary>
    public void Init(Qv.AeLayer place, Qv.AeLayer plus_layer)
    {
        place.AePlayer = ae_;
        plus_layer_ = plus_layer;
        ae_top_[Top.Black].Visible = false;
    }

    /// <summary>
    /// Always writes the numbers, which differ by team and by dish. A figure that is there already stays.
    /// </summary>
    public void Set(DeckStuff.CardType type, long uid, long deck_uid)
    {
        UID = uid;
        Type = type;
        ae_.Play();
        ae_top_.Play();
        if (type == DeckStuff.CardType.Card) SetCard(UserData.Card[uid], deck_uid);
        else SetChara(UserData.Chara[uid]);
    }

    /// <summary>Empties the slot.</summary>
    public void Clear()
    {
        UID = -1;
        Type = DeckStuff.CardType.Chara;
        ae_.Stop();
        ae_top_.Stop();
        ReSpine.ClearSpine(false);
    }

    /// <summary>Trades figures with another slot. Both must be set or cleared afterwards.</summary>
    public void SwapFigure(UITeamCharaIcon other) => (ReSpine, other.ReSpine) = (other.ReSpine, ReSpine);

    /// <summary>After the page has drawn the frame: puts the figure on it, and the number over that.</summary>
    public void Disp()
    {
        var place = ae_[Layers.CharacterPos];
        if (ReSpine.Ready) ReSpine.Spine.Trans.LocalPosition = new(place.Centre().X, place.Y + Y_OFFSET, 0);
        (ae_top_.X, ae_top_.Y) = (ae_.X, ae_.Y);
        ae_top_.Alpha = ae_.Alpha;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        ae_top_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public void Delete()
    {
        ae_.Delete();
        ae_top_.Delete();
        ReSpine.Delete();
    }

    void SetCard(CardData card, long deck_uid)
    {
        ReSpine.ClearSpine(false);
        IconUtil.IconTaskSet(ae_[Layers.CharacterPos], ResourcePath.CardIcon(card.CardId));
        var rarity = (int)card.Mst.rarity;
        Show(atlas_[RARE_FRAME[rarity - 1]], rarity, card.SummonCost(deck_uid));
    }

    void SetChara(CharaData chara)
    {
        IconUtil.IconTaskCancel(ae_[Layers.CharacterPos]);
        ae_[Layers.CharacterPos].Texture = null;
        ReSpine.InitFunc = figure => SetUpFigure(figure, SCALE * chara.Mst.result_spine_scale);
        ReSpine.LoadChara<SpineObject>(chara.BoardPrefab);
        Show(atlas_.OfElement("Frame", chara), (int)chara.IdvRarity, chara.CombatPower);
    }

    void Show(Qv.Atlas.Texture frame, int rarity, int number)
    {
        ae_[Layers.Frame].Texture = frame;
        ae_top_[Top.Rarity].Texture = atlas_[$"Rarity{rarity}"];
        ae_top_[Top.CharacterLevelNum].String = number.ToString();
    }

    void SetUpFigure(SpineObject figure, float scale)
    {
        // All share one clock; where in its own movement each friend begins is the content's.
        var idling = icons_.Select(icon => icon.ReSpine.Spine)
            .FirstOrDefault(other => other?.CheckAnimation("IDLE") == true);
        var time = idling?.AnimationTime ?? 0;
        figure.Trans.LocalScale = new(scale, scale, 1);
        SpineCamera.Instance.Set(figure.GameObj!, Qv.Layer.MAIN_SPINE);
        figure.SetAnimation("IDLE", true);
        figure.TrackTime = time;
        figure.Visible = true;
    }
}
