/// <summary>Asks before characters are sold, and has the server sell them. The credit comes from its reply.</summary>
public sealed class DialogCharaSellConfirmation : DialogCharaSpendConfirm<DialogCharaSellConfirmation>
{
    protected override string Question => MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_MENU_SELL_CONFIRM];

    protected override long? Credit => GameUtil.CharaSellMoney([.. SelectCharaUIDs]);

    protected override void Accept(Action done)
    {
        var request = new Network.ApiCharaSell([.. SelectCharaUIDs]);
        WebUtility.Connect(request, _ =>
        {
            RemoveSpent();
            GameUtil.AddItemData(request.Result.receive);
            done();
        });
    }
}
