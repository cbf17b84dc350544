using System.Numerics;
using QvUtil;
using Layers = AeId.BattleCardItem;

/// <summary>
/// One of the leader's arms in the HUD, with its icon and its uses left. A cover shows that it is cooling down or used
/// up.
/// </summary>
public sealed class UIArmsCard(Qv.Atlas atlas, ArmsData arms, BattleCore battle, int pos) : ISafeDelete
{
    readonly Qv.Atlas icon_atlas_ = Loader.Atlas.LoadAsync(ResourcePath.ArmsIcon(arms.ArmsId));
    CardCover cover_;
    int count_ = arms.UseCount;

    public ActArms Proc { get; } = new(arms, battle);
    public Qv.AePlayer Ae { get; } = Loader.AePlayer.LoadAsync(Id.Ae.BattleCardItem, atlas);
    public ArmsData Arms => arms;

    /// <summary>The slot of the team in which it is.</summary>
    public int Pos => pos;

    public bool Enable => count_ > 0 && Proc.Enable;

    // The whole disc can be dragged. An icon could be touched only where it is drawn, and some arms are thin.
    public bool Drag => Ae[Layers.BattleActionOn].Drag;
    public bool LongTap => Ae[Layers.BattleActionOn].LongTap;
    public bool Push => Ae[Layers.BattleActionOn].Push;

    public Vector2 Centre => Ae[Layers.ItemIconPos].Centre();

    public void Init()
    {
        Ae[Layers.ItemIconPos].Texture = icon_atlas_[0];
        Ae[Layers.ItemStockNum].Number = count_;
        Ae[Layers.Black] = cover_ = new(Ae[Layers.Black]);
        Ae.Play();
    }

    public void Main()
    {
        if (count_ <= 0) return;
        Proc.CoolTimeUpdate();
        cover_.Rate = 1 - Proc.CoolTimeRate;
    }

    /// <summary>Shows in each frame whether the arms can be dragged now.</summary>
    public void Lock(bool locked) => cover_.Lock(locked);

    public void Use(GridObj cell)
    {
        Proc.Start(cell);
        Ae[Layers.ItemStockNum].Number = --count_;
        if (count_ <= 0) cover_.Rate = 1;
    }

    public void Delete()
    {
        Proc.SafeDelete();
        Ae.SafeDelete();
        icon_atlas_.SafeDelete();
    }
}
