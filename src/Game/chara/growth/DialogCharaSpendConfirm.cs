/// <summary>Asks before characters are fused or sold.</summary>
public abstract class DialogCharaSpendConfirm<T>() : DialogSpendConfirm<T>(
    Id.Ae.CharacterReleaseConfirm, Id.Atlas.CharacterScene, FeedKind.Chara, "CharaConfirmPos", "ReleaseConfirmText")
    where T : DialogCharaSpendConfirm<T>, new()
{
    /// <summary>Set before each opening: the characters to be given away.</summary>
    public List<long> SelectCharaUIDs { get => Given; set => Given = value; }

    /// <summary>Takes the characters out of the holdings, once the server has agreed.</summary>
    protected void RemoveSpent()
    {
        foreach (var uid in SelectCharaUIDs) UserData.Chara.Remove(uid);
    }
}
