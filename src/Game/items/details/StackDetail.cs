/// <summary>Base of the popups of stacked goods, which show either a held stack or a row of the master data.</summary>
public abstract class StackDetail<T> : GoodsDetail<T> where T : StackDetail<T>, new()
{
    /// <summary>Of the held stack; -1 for none.</summary>
    public long UID { get; set; } = -1;

    /// <summary>Of the row that shows when no stack is held; -1 for none.</summary>
    protected int MasterId { get; set; } = -1;

    protected abstract Id.ITEM_TYPES Kind { get; }

    /// <summary>Master id and count of the stack <see cref="UID"/>; null when it is not held.</summary>
    protected abstract (int Id, int Count)? Held { get; }

    public static void OpenDetail(long uid, Action? OnEnd, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.UID = uid;
        StaticOpen(OnEnd, layer);
    }

    public static void OpenDetail(int id, Action? OnEnd, int qty, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.MasterId = id;
        Instance.Quantity = qty;
        StaticOpen(OnEnd, layer);
    }

    public override void Clear()
    {
        base.Clear();
        UID = MasterId = -1;
    }

    protected override void Fill()
    {
        if (Held is { } stack)
        {
            MasterId = stack.Id;
            Quantity = stack.Count;
        }
        if (TextOf(MasterId) is not { } text) return;
        IconUtil.SetRewardIcon(icon_ae_!, icon_atlas_, Kind, MasterId, Quantity);
        Describe(GameUtil.GetItemString((int)Kind, MasterId), text);
    }

    /// <summary>The description of a row; null when the table has none of that id.</summary>
    protected abstract string? TextOf(int id);
}
