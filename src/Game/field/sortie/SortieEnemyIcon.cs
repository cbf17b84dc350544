using QvUtil;

/// <summary>One enemy of the sortie panel: its figure, standing on a base.</summary>
public sealed class SortieEnemyIcon : ISafeDelete
{
    /// <summary>Of the feet above the lower edge of the base.</summary>
    const float Height = 20;

    readonly Qv.AeLayer layer_;
    readonly ReplaceableObject figure_;
    float scale_ = 1;

    public SortieEnemyIcon(Qv.AeLayer layer)
    {
        layer_ = layer;
        layer.Visible = false;
        figure_ = new() { InitFunc = Setup };
    }

    /// <summary>-1 for none.</summary>
    public int EnemyId { get; private set; } = -1;

    public bool Tap => EnemyId >= 0 && layer_.Tap;

    public void Set(int enemy_id)
    {
        layer_.Visible = enemy_id > 0;
        if (enemy_id == EnemyId) return;
        if (enemy_id <= 0)
        {
            Clear();
            return;
        }
        EnemyId = enemy_id;
        scale_ = MasterData.Enemy[enemy_id].scale;
        figure_.LoadChara<SpineObject>(ResourcePath.EnemyToBoardPrefab(enemy_id)!);
    }

    /// <summary>Once a frame after the panel is drawn: the base moves while the panel comes in.</summary>
    public void Follow()
    {
        if (figure_.Ready) figure_.Spine.Trans.LocalPosition = new(layer_.Centre().X, layer_.Y + Height, 0);
    }

    /// <summary>The enemy goes; its base belongs to the panel.</summary>
    public void Clear()
    {
        EnemyId = -1;
        figure_.ClearSpine(false);
    }

    public void Delete() => figure_.Delete();

    void Setup(SpineObject figure)
    {
        Follow();
        figure.Trans.LocalScale = new(scale_);
        SpineCamera.Instance.Set(figure.GameObj!, Qv.Layer.MAIN_SPINE);
        figure.SetAnimation("IDLE", true);
        figure.FlipX = true;
        figure.Visible = true;
    }
}
