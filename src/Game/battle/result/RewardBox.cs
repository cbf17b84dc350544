using QvUtil;
using Layers = AeId.ResultSelect;
using Picture = Qv.Atlas.Texture;

/// <summary>
/// One of the six places of <see cref="DialogSelectReward"/>: a box with its button, and the reward once it has burst
/// open.
/// </summary>
public sealed class RewardBox
{
    sealed record Place(int Icon, int Yellow, int Green, int Text, int PriceIcon, int Glow, int TapArea, int Box);

    enum Step
    {
        Closed,
        Hidden,
        Revealed,
    }

    public const int Count = 6;

    /// <summary>The frames of the effect at which the box disappears and its reward appears.</summary>
    const int HideFrame = 3, RevealFrame = 13;

    static readonly Qv.ColorEx Ink = new(0x4A2B3AFF);

    /// <summary>From the top left to the bottom right.</summary>
    static readonly Place[] Places =
    [
        new(Layers.ItemIconPosTL, Layers.GetButtonYellowTL, Layers.GetButtonGreenTL, Layers.ResourceNumTextTL,
            Layers.GetButtonIconTL, Layers.ItemIconEffectTL, Layers.GetTapAreaTL, Layers.BoxTL),
        new(Layers.ItemIconPosTC, Layers.GetButtonYellowTC, Layers.GetButtonGreenTC, Layers.ResourceNumTextTC,
            Layers.GetButtonIconTC, Layers.ItemIconEffectTC, Layers.GetTapAreaTC, Layers.BoxTC),
        new(Layers.ItemIconPosTR, Layers.GetButtonYellowTR, Layers.GetButtonGreenTR, Layers.ResourceNumTextTR,
            Layers.GetButtonIconTR, Layers.ItemIconEffectTR, Layers.GetTapAreaTR, Layers.BoxTR),
        new(Layers.ItemIconPosBL, Layers.GetButtonYellowBL, Layers.GetButtonGreenBL, Layers.ResourceNumTextBL,
            Layers.GetButtonIconBL, Layers.ItemIconEffectBL, Layers.GetTapAreaBL, Layers.BoxBL),
        new(Layers.ItemIconPosBC, Layers.GetButtonYellowBC, Layers.GetButtonGreenBC, Layers.ResourceNumTextBC,
            Layers.GetButtonIconBC, Layers.ItemIconEffectBC, Layers.GetTapAreaBC, Layers.BoxBC),
        new(Layers.ItemIconPosBR, Layers.GetButtonYellowBR, Layers.GetButtonGreenBR, Layers.ResourceNumTextBR,
            Layers.GetButtonIconBR, Layers.ItemIconEffectBR, Layers.GetTapAreaBR, Layers.BoxBR),
    ];

    readonly Place place_;
    readonly Qv.AePlayer ae_, icon_, effect_;
    readonly Qv.Atlas icon_atlas_;
    Step step_;

    /// <summary>The player can pay for it, or needn't.</summary>
    bool affordable_;

    public RewardBox(int index, Qv.AePlayer ae, Qv.AePlayer icon, Qv.Atlas icon_atlas, Qv.AePlayer effect)
    {
        place_ = Places[index];
        ae_ = ae;
        icon_ = icon;
        icon_atlas_ = icon_atlas;
        effect_ = effect;
    }

    /// <summary>The reward in the box; null for a place that stays empty.</summary>
    public Network.Api.CommonExtraRewardData? Reward { get; private set; }

    public bool IsClosed => Reward is { rcvd: false };
    public bool Tap => IsClosed && ae_[place_.TapArea].Tap;
    public bool LongTap => Reward is { rcvd: true } && ae_[place_.Icon].LongTap;

    /// <summary>True while its effect is still playing.</summary>
    public bool IsOpening => effect_.Active;

    public void Show(Network.Api.CommonExtraRewardData? reward)
    {
        Reward = reward;
        step_ = IsClosed ? Step.Closed : Step.Revealed;
        ae_[place_.Icon].AePlayer = icon_;
        ae_[place_.Box].Visible = IsClosed;
        ae_[place_.Glow].Visible = reward != null && MasterData.QuestReward[reward.rid].rare != 0;
        if (reward != null) IconUtil.SetQuestRewardIcon(icon_, icon_atlas_, reward.rid, secret: IsClosed);
    }

    /// <summary>
    /// Shows the yellow button, or the green one of the item, with a caption and the icon of a price.
    /// </summary>
    /// <param name="item_button">The picture of the item's button; null for the yellow one.</param>
    public void Offer(string text, Picture? price_icon, Picture? item_button = null, bool affordable = true)
    {
        ae_[place_.Yellow].Visible = item_button == null;
        ae_[place_.Green].Visible = item_button != null;
        ae_[place_.Green].Texture = item_button;
        ae_[place_.Green].Active = affordable;
        affordable_ = affordable;
        ae_[place_.PriceIcon].Visible = true;
        ae_[place_.PriceIcon].Texture = price_icon;
        ae_[place_.Text].String = text;
        // Without a light rim the red of a price that is too high could hardly be read.
        ae_[place_.Text].Environment!.EdgeCol = affordable ? Ink : Qv.ColorEx.White;
    }

    public void HideOffer()
    {
        ae_[place_.Yellow].Visible = false;
        ae_[place_.Green].Visible = false;
        affordable_ = false;
        ae_[place_.PriceIcon].Visible = false;
        ae_[place_.Text].String = "";
    }

    public void Burst()
    {
        effect_.PlaceAt(ae_[place_.Icon]);
        effect_.PlayOnce();
        HideOffer();
    }

    /// <summary>Follows the effect. Called once a frame.</summary>
    /// <param name="locked">Another box opens, so it takes no tap.</param>
    public void Update(bool locked)
    {
        ae_[place_.TapArea].Active = affordable_ && !locked;
        if (step_ == Step.Closed && effect_.Frame > HideFrame)
        {
            icon_.Stop();
            ae_[place_.Box].Visible = false;
            step_ = Step.Hidden;
        }
        if (step_ == Step.Hidden && (effect_.Frame > RevealFrame || !effect_.Active))
        {
            Sound.Se.Play(Id.PkgSe.SE005_sys_window_open);
            IconUtil.SetQuestRewardIcon(icon_, icon_atlas_, Reward!.rid);
            step_ = Step.Revealed;
        }
    }

    public void Disp() => effect_.Disp();
}
