/// <summary>Asks before dishes are fused or sold.</summary>
public abstract class DialogFoodSpendConfirm<T>(Id.Ae layout, string icon_layer, string question_layer)
    : DialogSpendConfirm<T>(layout, Id.Atlas.CookingScene, FeedKind.Food, icon_layer, question_layer)
    where T : DialogFoodSpendConfirm<T>, new()
{
    /// <summary>Set before each opening: the dishes to be given away.</summary>
    public List<long> SelectUIDs { get => Given; set => Given = value; }
}
