/*
 * Builds one row player per ally from its battle figures and draws the rows eight to a page. Open
 * turns the units into Figures and passes them to Show, which rebuilds list_; from then on the
 * task made in OnCreate runs Update, which handles the page and close taps and draws the panel
 * with the rows of the current page. Show loads its rows with atlas_, so OnCreate has to come
 * before it. The panel owns the atlas and all the players, and OnDestroy deletes them.
 */
using Engine;
using Layers = AeId.DebugBattleResult;
using RowLayers = AeId.DebugBattleRow;

/// <summary>A developer's panel that compares the damage of a battle's allies, the strongest first.</summary>
public sealed class DebugBattleResult : Component
{
    /// <summary>What a row shows of one ally.</summary>
    internal sealed record Figures(string Name, int Lv, float DPS, float AliveTime, int TotalDamage);

    const int RowsInPage = 8, RowHeight = 88;

    readonly List<Qv.AePlayer> list_ = [];
    Qv.Atlas atlas_;
    Qv.AePlayer ae_;
    Qv.Task task_;
    Action? on_end_;
    int page_;

    /// <summary>For tests: the rows from the top.</summary>
    internal IReadOnlyList<Qv.AePlayer> Rows => list_;

    /// <summary>
    /// Rounds up, so 8 rows make 1 page and 9 make 2. An empty list still counts as one page, which
    /// keeps the modulo in Update from dividing by zero.
    /// </summary>
    int Pages => Math.Max(1, (list_.Count + RowsInPage - 1) / RowsInPage);

    /// <summary>Replaces the rows. The action runs when the panel closes.</summary>
    public void Open(List<UnitAlly> units, Action on_end) => Show(units.ConvertAll(FiguresOf), on_end);

    public void Close()
    {
        on_end_?.Invoke();
        Object.Active = false;
    }

    internal void Show(List<Figures> units, Action on_end)
    {
        on_end_ = on_end;
        page_ = 0;
        DeleteRows();
        Object.Active = true;

        // An ally that has only just come has no damage per second yet.
        units = units.ConvertAll(unit => float.IsFinite(unit.DPS) ? unit : unit with { DPS = 0 });
        // The sort is stable, so allies with equal damage per second keep the order they came in.
        foreach (var unit in units.OrderByDescending(unit => unit.DPS))
        {
            var row = Loader.PkgAePlayer.Load(Id.PkgAe.DebugBattleRow, atlas_);
            row[RowLayers.Name].String = $"{unit.Name} Lv.{unit.Lv}";
            row[RowLayers.DPS].String = $"DPS: {unit.DPS:0.00}";
            row[RowLayers.AliveTime].String = $"生存: {unit.AliveTime:0.00}秒";
            row[RowLayers.Damage].String = $"ダメージ: {unit.TotalDamage}";
            // Each gauge is relative to the largest value of its own column: damage per second of
            // 50 and 200 gives rates of 0.25 and 1.
            Fill(row, RowLayers.Gauge, unit.DPS, units.Max(one => one.DPS));
            Fill(row, RowLayers.AliveGauge, unit.AliveTime, units.Max(one => one.AliveTime));
            Fill(row, RowLayers.DamageGauge, unit.TotalDamage, units.Max(one => one.TotalDamage));
            // The row is added only below, so Count is its index here. Positions restart on each
            // page: index 9 gives 9 % 8 = 1 and a Y of -88.
            row.Y = -RowHeight * (list_.Count % RowsInPage);
            row.Play();
            list_.Add(row);
        }
    }

    protected override void OnCreate()
    {
        atlas_ = Loader.PkgAtlas.Load(Id.PkgAtlas.Debug);
        ae_ = Loader.PkgAePlayer.Load(Id.PkgAe.DebugBattleResult, atlas_);
        ae_[Layers.Heading].String = "Battle result";
        ae_.Play();
        task_ = new(Update, Qv.Priority.USER_SCENE_MAIN);
    }

    protected override void OnDestroy()
    {
        // Stops the task first, because Update uses the players that are deleted next.
        task_.Clear();
        DeleteRows();
        ae_.Delete();
        atlas_.Delete();
    }

    static Figures FiguresOf(UnitAlly unit) => new(unit.Name, unit.Lv, unit.DPS, unit.AliveTime, unit.TotalDamage);

    /// <summary>
    /// When the whole column is zero the rate is 0, where a division would give NaN.
    /// </summary>
    static void Fill(Qv.AePlayer row, int gauge, float value, float largest) =>
        row[gauge] = new QvUtil.AeLayerGauge(row[gauge]) { Rate = largest > 0 ? value / largest : 0 };

    void DeleteRows()
    {
        foreach (var row in list_) row.Delete();
        list_.Clear();
    }

    void Update()
    {
        if (!Object.Visible) return;
        ae_[Layers.NextPage].Visible = Pages > 1;
        if (ae_[Layers.NextPage].Tap) page_ = (page_ + 1) % Pages;
        ae_[Layers.Page].String = list_.Count == 0 ? "No allies" : $"{page_ + 1} / {Pages}";

        Qv.Graphic.SetLayer(Qv.Layer.TOP);
        ae_.Disp();
        foreach (var row in list_.Skip(page_ * RowsInPage).Take(RowsInPage)) row.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);

        if (ae_[Layers.CloseButton].Tap) Close();
    }
}
