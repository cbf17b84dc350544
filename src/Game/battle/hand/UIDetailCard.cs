using Layers = AeId.BattleCardStatus;

/// <summary>Tells what the dragged card does.</summary>
public sealed class UIDetailCard(Qv.Atlas atlas) : UIDetailPanel(Id.Ae.BattleCardStatus, atlas)
{
    public void Play(UIHand hand)
    {
        var card = hand.Card!;
        Label(Layers.EffectText, Id.SYSTEM_TEXT.BATTLE_DETAIL_EFFECT);
        ae_[Layers.CardNameText].String = card.Name;
        ae_[Layers.EffectDetail].String = card.Mst.text;
        SlideIn();
    }
}
