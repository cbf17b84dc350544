/// <summary>Asks before a fusion, and has the server carry it out.</summary>
public sealed class DialogCharaMixConfirmation : DialogCharaSpendConfirm<DialogCharaMixConfirmation>
{
    public long BaseCharaUID { get; set; } = -1;

    protected override string Question => MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_MIX_CONFIRM];

    protected override void Accept(Action done)
    {
        var request = new Network.ApiCharaMix(BaseCharaUID, [.. SelectCharaUIDs]);
        WebUtility.Connect(request, _ =>
        {
            RemoveSpent();
            UserData.Chara.SetData(request.Result.chara);
            done();
        });
    }
}
