/*
 * Supplies StackDetail with the lookups for sake and adds a button that leaves for the brewing
 * scene. Init shows and labels the button; UpdateButtons answers its tap.
 */
using QvUtil;
using Layers = AeId.GeneralDetail;

/// <summary>The popup of a brewed sake, with a button that leads to the summon for it.</summary>
public sealed class SakeDetail : StackDetail<SakeDetail>
{
    public int SakeId { get => MasterId; set => MasterId = value; }

    protected override Id.ITEM_TYPES Kind => Id.ITEM_TYPES.SAKE;

    protected override (int, int)? Held =>
        UserData.Sake.GetAllowNull(UID) is { } stack ? (stack.SakeId, stack.DispQuantity) : null;

    public override void Init()
    {
        base.Init();
        ae_[Layers.TransitionButton].Visible = true;
        Label(Layers.ButtonText, Id.SYSTEM_TEXT.DETAIL_TRANS_SUMMON);
    }

    protected override void UpdateButtons()
    {
        // For an id without a row the button does nothing.
        if (!MasterData.Sake.ContainsKey(SakeId) || !Tapped(Layers.TransitionButton)) return;
        var sake = MasterData.Sake[SakeId];
        // The target scene is told through static fields what to open, so they are set before the
        // scene changes.
        UISummonTop.SelectGroupId = sake.sake_group;
        UISummonTop.Rarity = (int)sake.rarity;
        SakeBrewing.StartSubScene = SakeBrewing.SubScene.SummonTop;
        this.ChangeScene(GameBaseScene.GameScene.SakeBrewing);
    }

    protected override string? TextOf(int id) => MasterData.Sake.Find(id)?.text;
}
