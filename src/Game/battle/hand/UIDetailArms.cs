using Layers = AeId.BattleArmsStatus;
using Text = Id.SYSTEM_TEXT;

/// <summary>Tells what the dragged arms do.</summary>
public sealed class UIDetailArms(Qv.Atlas atlas) : UIDetailPanel(Id.Ae.BattleArmsStatus, atlas)
{
    public void Play(UIArmsCard card)
    {
        var arms = card.Arms;
        Label(Layers.EffectText, Text.BATTLE_DETAIL_EFFECT);
        Label(Layers.PowerText, Text.BATTLE_DETAIL_ARMS_POWER);
        Label(Layers.CooltimeText, Text.BATTLE_DETAIL_ARMS_CT);
        Label(Layers.UseCountText, Text.BATTLE_DETAIL_ARMS_USE_COUNT);
        ae_[Layers.ArmsNameText].String = arms.Name;
        ae_[Layers.EffectDetail].String = arms.Mst.text;
        ae_[Layers.PowerNum].Number = arms.Power;
        Label(Layers.CooltimeNum, Text.COMMON_SEC, arms.CoolTime.ToString("F1"));
        Label(Layers.UseCountNum, Text.COMMON_TIMES_NUM, arms.UseCount);
        SlideIn();
    }
}
