using Engine;
using QvUtil;
using Layers = AeId.Battle;

/// <summary>
/// The player's hand, its draw pile and the sake power that pays for it. Dragging is in BattleDeck.Drag.cs.
/// </summary>
public sealed partial class BattleDeck : ISafeDelete
{
    public enum State
    {
        None,
        Idle,
        CharaDrag,
        CardDrag,
        CharaExchange,
        TutorialIdle,
        TutorialDrag,
    }

    const float GrowthSeconds = .1f, FirstDrawGap = .1f;

    static readonly int[] CHARA_LAYER =
        [Layers.BattleCardChara01, Layers.BattleCardChara02, Layers.BattleCardChara03, Layers.BattleCardChara04];

    readonly BattleCore battle_;
    readonly Qv.AePlayer ae_, ae_power_;
    readonly UIHand[] ui_hands_;

    /// <summary>The draw pile; the first is drawn next.</summary>
    readonly List<DeckStuff> deck_stuffs_;

    readonly float sake_power_max_, sake_power_recover_;
    State state_;
    bool enable_;
    float sake_power_, timer_, auto_timer_;

    /// <summary>How many entries of the pile are not reserved for a slot yet.</summary>
    int deck_remain_num_;

    public BattleDeck(Qv.AePlayer ae, Qv.Atlas atlas, Qv.Atlas deck_icon_atlas, BattleCore battle)
    {
        ae_ = ae;
        battle_ = battle;
        var deck = battle.DeckInfo;
        deck_stuffs_ = [.. deck.Shuffle()];

        var total = deck.TotalFightPower;
        var members = deck.DeckCount + 1;
        sake_power_ = GameCalc.InitialSakePower(total, members);
        sake_power_max_ = GameCalc.SakePowerMax(total, members);
        sake_power_recover_ = GameCalc.SakePowerRecover(total, members);

        ui_hands_ = new UIHand[Math.Min(MasterData.Constants[Id.CONSTANTS.BATTLE_HAND_MAX], CHARA_LAYER.Length)];
        for (var i = 0; i < ui_hands_.Length; i++) ui_hands_[i] = new(deck_icon_atlas, i, ui_hands_, deck.UID);
        ui_detail_chara_ = new(atlas);
        ui_detail_card_ = new(atlas);
        ae_power_ = Loader.AePlayer.LoadAsync(Id.Ae.BattlePower, atlas);
    }

    /// <summary>Whether the hand answers the finger and the sake power grows.</summary>
    public bool Enable
    {
        get => enable_;
        set
        {
            enable_ = value;
            hit_grid_ = null;
            carrier_.Figure?.Visible = value;
            if (!value) Field.ChangeColors(null, false);
        }
    }

    /// <summary>The sake power. It never passes its maximum, but may fall below 0.</summary>
    public float SakePower
    {
        get => sake_power_;
        set
        {
            sake_power_ = Math.Min(value, sake_power_max_);
            ae_power_[AeId.BattlePower.PowerNum].Number = (int)sake_power_;
        }
    }

    /// <summary>Entries left in the pile, as its picture shows.</summary>
    public int DeckNum
    {
        get;
        set
        {
            field = value;
            var two_digits = value > 9;
            ae_[Layers.BattleCardStockBase].Visible = value > 0;
            ae_[Layers.BattleCardStock].Visible = two_digits;
            ae_[Layers.BattleCardStock1Digit].Visible = !two_digits;
            ae_[two_digits ? Layers.BattleCardStock : Layers.BattleCardStock1Digit].Number = value;
        }
    }

    public bool IsDrag => state_ == State.CharaDrag;
    public bool IsTutorial => state_ is State.TutorialIdle or State.TutorialDrag;

    internal IReadOnlyList<UIHand> Slots => ui_hands_;

    GridField Field => battle_.GridField;

    /// <summary>Starts the loads of all that showing and placing the team needs.</summary>
    public void LoadAssets()
    {
        var deck = battle_.DeckInfo;
        foreach (var chara in deck.CharaUIDs.Prepend(deck.LeaderUID).Select(uid => UserData.Chara[uid]))
        {
            UnitAlly.Preload(chara);
            Loader.Atlas.LoadAsync(ResourcePath.CharaStatusTex(chara.CharaId, chara.Skin));
        }
        foreach (var card in deck.CardUIDs.Select(uid => UserData.Card[uid]))
        {
            EffectManager.LoadAction(card.Mst.action);
            Loader.Atlas.LoadAsync(ResourcePath.CardIcon(card.CardId));
        }
    }

    public void Init()
    {
        ae_power_.Play();
        ae_[Layers.BattlePowerPos].AePlayer = ae_power_;
        SakePower = sake_power_;
        replace_.Init();
        foreach (var hand in ui_hands_) hand.Init(ae_[CHARA_LAYER[hand.Pos]]);
        DeckNum = deck_remain_num_ = deck_stuffs_.Count;
        Enable = true;
        state_ = State.Idle;
    }

    /// <summary>Deals the first hand, slot after slot.</summary>
    public void InitDraw()
    {
        foreach (var hand in ui_hands_)
            Tween.Delay(this, hand.Pos * FirstDrawGap, () => SetDraw(hand, true)).InRealTime();
    }

    public void Main()
    {
        if (!enable_) return;
        GrowPower();
        if (battle_.IsAuto) PlayByItself();
        UpdateDrag();
    }

    public void Disp()
    {
        foreach (var hand in ui_hands_)
        {
            // Called here, so that the covers are also right before and between the waves.
            hand.Main(sake_power_, !Listens(hand));
            hand.Disp();
        }
        ui_detail_chara_.Disp();
        ui_detail_card_.Disp();
        replace_.Disp();
    }

    /// <summary>Stops the hand at the end of a wave.</summary>
    public void Stop()
    {
        if (state_ == State.CharaExchange) replace_.Close();
        if (select_hand_ != null) PutBack();
        Enable = false;
        state_ = State.Idle;
    }

    /// <summary>Empties the hand at the end of the battle. Nothing more is dealt.</summary>
    public void StopEnd()
    {
        Stop();
        Tween.Stop(this);
        foreach (var hand in ui_hands_) hand.Sink();
    }

    public void Delete()
    {
        Tween.Stop(this);
        carrier_.Drop();
        ISafeDelete[] parts = [.. ui_hands_, ui_detail_chara_, ui_detail_card_, replace_];
        parts.SafeDelete();
        ae_power_.SafeDelete();
    }

    public void Tutorial_CharaSet() => state_ = State.TutorialIdle;

    /// <summary>
    /// Whether a slot can be paid. The sake power must be above the cost; it is meant that a slot which costs all of it
    /// can't be placed.
    /// </summary>
    public bool CheckPutEnable(UIHand hand) => hand.Cost >= 0 && sake_power_ > hand.Cost;

    /// <summary>
    /// Places the costliest slot that can be paid, the first among equals; false when nothing was placed.
    /// </summary>
    public bool AutoPut()
    {
        UIHand? best = null;
        foreach (var hand in ui_hands_)
            if (hand.Enable && hand != select_hand_ && CheckPutEnable(hand) && hand.Cost > (best?.Cost ?? -1))
                best = hand;
        if (best == null) return false;

        var cell = best.Chara is { } chara
            ? Field.GetAutoGridChara((Id.ELEMENT)chara.Element)
            : Field.GetAutoGrid(best.Card!.GetTargetForce);
        if (cell != null) Put(best, cell);
        return cell != null;
    }

    /// <summary>
    /// Lets a slot get the next entry of the pile: at once when the first hand is dealt, else after the draw interval.
    /// </summary>
    public void SetDraw(UIHand hand, bool first)
    {
        if (deck_remain_num_ == 0) return;
        deck_remain_num_--;
        var wait = first ? 0 : MasterData.ConstantsFloat[Id.CONSTANTS_FLOAT.BATTLE_DRAW_INTERVAL];
        Tween.Delay(this, wait, () =>
        {
            Draw(hand.Pos);
            ae_.Play(Layers.Draw, Layers.Loop);
            hand.Rise();
        });
    }

    public void Draw(int pos)
    {
        ui_hands_[pos].Set(deck_stuffs_[0]);
        deck_stuffs_.RemoveAt(0);
        DeckNum = deck_stuffs_.Count;
    }

    void Put(UIHand hand, GridObj cell)
    {
        if (hand.CharaUID > 0) battle_.PutChara(cell, hand.CharaUID);
        else battle_.PutCard(cell, hand.CardUID);
        hand.Out();
        SetDraw(hand, false);
    }

    void GrowPower()
    {
        timer_ += Time.Delta;
        if (timer_ <= GrowthSeconds) return;
        SakePower += sake_power_recover_;
        // It is meant that the time left over is dropped: a step takes whole frames.
        timer_ = 0;
    }

    void PlayByItself()
    {
        if (carrier_.Figure != null || ae_[Layers.FrameBase].Push) return;
        auto_timer_ += Time.Delta;
        if (auto_timer_ >= MasterData.ConstantsFloat[Id.CONSTANTS_FLOAT.AUTO_INTERVAL] && AutoPut()) auto_timer_ = 0;
    }
}
