/// <summary>Asks before characters are fused or sold.</summary>
public abstract class DialogCharaSpendConfirm<T>() : DialogSpendConfirm<T>(
    Id.Ae.CharacterReleaseConfirm, Id.Atlas.CharacterScene, FeedKind.Chara, "CharaConfirmPos", "ReleaseConfirmText")
    where T : DialogCharaSpendConfirm<T>, new()
{
    /// <summary>Takes the characters out of the holdings, once the server has agreed.</summary>
    protected void RemoveSpent()
    {
        foreach (var uid in SelectUIDs) UserData.Chara.Remove(uid);
    }
}
