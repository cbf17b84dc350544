/// <summary>Asks before dishes are sold, and tells what they bring.</summary>
public sealed class DialogFoodSellConfirm() : DialogFoodSpendConfirm<DialogFoodSellConfirm>(
    Id.Ae.CookingReleaseConfirm, "IconPos", nameof(AeId.CookingReleaseConfirm.ReleaseConfirmText))
{
    protected override string Question => MasterData.TextSystem[Id.SYSTEM_TEXT.FOOD_MENU_SELL_CONFIRM];

    protected override long? Credit => SelectUIDs.Sum(static uid => (long)UserData.Foods[uid].Mst.sell_credit);
}
