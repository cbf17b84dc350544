using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The battle board: 5 x 3 cells, the leader's cell at (-1, 1) and an entry cell at the right end of each row.
/// A cell is one unit wide and high below a root that is scaled and tilted.
/// </summary>
public sealed partial class GridField
{
    public const float LeaderGridOffset = 1.25f;
    public const float LeaderGridScaleX = 1.5f;

    const float TiltDegrees = 50;
    const float PickDistance = 6000;

    /// <summary>The rows in the order in which automatic play fills a column: the middle first.</summary>
    static readonly int[] AutoRows = [1, 0, 2];

    readonly BattleCore battle_;
    readonly Qv.Prefab cell_prefab_, cursor_prefab_;
    readonly Dictionary<int, Qv.Prefab> terrain_prefabs_, card_prefabs_;

    /// <summary>The leader's cell, then the base cells row by row: the order of a terrain layout.</summary>
    readonly List<GridObj> cells_ = [];

    /// <summary>Unseen cells left of column 0 that only answer the finger.</summary>
    readonly List<GridObj> pick_cells_ = [];

    int width_, height_;

    /// <summary>Starts the loads; <see cref="Init"/> builds the cells when they are done.</summary>
    public GridField(int x, int y, BattleCore battle)
    {
        (width_, height_) = (x, y);
        battle_ = battle;
        cell_prefab_ = Loader.Prefab.LoadAsync(Id.Prefab.Grid_Grid_Empty);
        cursor_prefab_ = Loader.Prefab.LoadAsync(Id.Prefab.Grid_Grid_Cursor);
        terrain_prefabs_ = MasterData.TerrainType.Values.ToDictionary(
            row => row.id, row => Loader.Prefab.LoadAsync(row.prefab));
        card_prefabs_ = MasterData.Card.Values.ToDictionary(row => row.id, row => Loader.Prefab.LoadAsync(row.prefab));
    }

    public bool Ready { get; private set; }

    /// <summary>The base cells by row and column.</summary>
    public GridObj[,] BaseGrids { get; private set; }

    /// <summary>The entry cells by row.</summary>
    public GridObj[] EnemyGrids { get; private set; }

    public GridObj LeaderGrid { get; private set; }

    /// <summary>Fades cells, terrains and cards together. It sits on the board's root object.</summary>
    public FadeObj Parent { get; private set; }

    /// <summary>
    /// Builds the cells and leaves the root inactive. The players are the terrain labels, row by row.
    /// </summary>
    public void Init(int x, int y, Qv.AePlayer ae_terrain_leader, Qv.AePlayer[] ae_terrain)
    {
        (width_, height_) = (x, y);
        BaseGrids = new GridObj[y, x];
        EnemyGrids = new GridObj[y];
        Parent = new SceneObject(nameof(GridField))
        {
            LocalScale = new(220, 240, 220),
            LocalPosition = new(-300, 150, 180),
            LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(TiltDegrees)),
        }.Add<FadeObj>();
        SetMaterial();

        BuildLeaderCells(ae_terrain_leader);
        for (var row = 0; row < y; row++)
        {
            for (var column = 0; column < x; column++)
            {
                BaseGrids[row, column] = BuildCell(column, row);
                Furnish(BaseGrids[row, column], ae_terrain[row * x + column]);
            }

            EnemyGrids[row] = BuildCell(x, row);
            EnemyGrids[row].Object.Active = false;
        }

        Parent.AddMaterials([MatDefault, .. MatTerrain.Values, .. MatTerrainCard.Values, .. MatCard.Values]);
        Parent.Object.Active = false;
        Ready = true;
    }

    public void Main()
    {
        foreach (var cell in cells_) cell.Main();
    }

    /// <summary>
    /// Returns the cell at a place. Everything left of the rows is the leader's cell and everything right of them an
    /// entry cell, if the caller allows these.
    /// </summary>
    public GridObj? GetGrid(int x, int y, bool leader, bool enemy)
    {
        if (y < 0 || y >= height_) return null;
        if (x < 0) return leader ? LeaderGrid : null;
        if (x >= width_) return enemy ? EnemyGrids[y] : null;
        return BaseGrids[y, x];
    }

    /// <summary>
    /// Returns the cell if an enemy may step into it. The leader's cell can be entered only from the middle row, and
    /// only while the leader can hold one more.
    /// </summary>
    public GridObj? GetMoveGrid(int x, int y) =>
        GetGrid(x, y, leader: x < 0 && y == LeaderGrid.IntPos.y && LeaderGrid.BlockEnable, enemy: false);

    /// <summary>The cell under the finger.</summary>
    public GridObj? GetPushGrid(bool leader, bool skill)
    {
        // The mouse may have moved on since the button came up.
        var finger = Press.Of(0).Place;
        var ray = battle_.MainCam.ScreenToRay(finger.X, finger.Y);
        foreach (var cell in BaseGrids)
            if (IsHit(cell)) return cell;
        if (leader && IsHit(LeaderGrid)) return LeaderGrid;
        if (!skill) return null;
        foreach (var cell in pick_cells_)
            if (IsHit(cell)) return cell;
        return null;

        bool IsHit(GridObj cell) => cell.Collider.Raycast(ray, PickDistance);
    }

    /// <summary>
    /// Returns the cell where automatic play puts a character: in front of the leader first, then on favourable
    /// terrain, then as far left as possible.
    /// </summary>
    public GridObj? GetAutoGridChara(Id.ELEMENT elm)
    {
        var gate = BaseGrids[1, 0];
        if (gate.Ally == null) return gate;
        return FindAuto(from_right: false, cell => cell.Ally == null && cell.CheckTerrainMatch(elm))
            ?? FindAuto(from_right: false, static cell => cell.Ally == null);
    }

    /// <summary>
    /// Returns the cell where automatic play puts a card that aims at this side: traps at the entrance, all others near
    /// the leader.
    /// </summary>
    public GridObj? GetAutoGrid(UnitForce force) =>
        FindAuto(from_right: force == UnitForce.Enemy, static cell => cell.Card == null);

    /// <summary>Lays out the terrain of a wave, counted from 1.</summary>
    public void SetWave(int wave_num)
    {
        var layout = MasterData.Terrain[MasterData.Wave[battle_.QuestId, wave_num]!.terrain].data;
        for (var i = 0; i < cells_.Count; i++) cells_[i].SetTerrain(layout[i]);
    }

    /// <summary>Lights these cells and no others: green when the card may be dropped there, else red.</summary>
    public void ChangeColors(List<GridObj>? grids, bool enable)
    {
        foreach (var cell in cells_) cell.ChangeColor(GridObj.Col.Normal);
        if (grids == null) return;
        foreach (var cell in grids) cell.ChangeColor(enable ? GridObj.Col.Green : GridObj.Col.Red);
    }

    public void TerrainTextVisible(bool visible)
    {
        foreach (var cell in cells_)
            if (cell.TerrainAe is { } label) label.Visible = visible;
    }

    GridObj? FindAuto(bool from_right, Predicate<GridObj> suits)
    {
        for (var step = 0; step < width_; step++)
            foreach (var row in AutoRows)
            {
                var cell = BaseGrids[row, from_right ? width_ - 1 - step : step];
                if (suits(cell)) return cell;
            }

        return null;
    }

    void BuildLeaderCells(Qv.AePlayer label)
    {
        LeaderGrid = BuildCell(-1, 1);
        LeaderGrid.LocalPos = new(-LeaderGridOffset, -1, 0);
        LeaderGrid.Object.LocalScale = new(LeaderGridScaleX, 2, 1);
        LeaderGrid.EnemyPos = new(.1f, -.1f);
        LeaderGrid.Interval = new(.1f, .07f);
        LeaderGrid.MaxY = 10;
        Furnish(LeaderGrid, label);

        for (var row = 1; row <= 2; row++)
        {
            var cell = BuildCell(-1, row);
            cell.Object.Active = false;
            pick_cells_.Add(cell);
        }
    }

    GridObj BuildCell(int x, int y)
    {
        var item = cell_prefab_.GetObject(false);
        item.RemoveClone();
        item.SetParent(Parent.Object, false);
        var cell = item.Add<GridObj>();
        cell.Field = this;
        cell.Cam = battle_.MainCam;
        cell.IntPos = (x, y);
        cell.LocalPos = new(x, -y, 0);
        return cell;
    }

    /// <summary>Gives a cell that the player sees its cursor and its terrain label.</summary>
    void Furnish(GridObj cell, Qv.AePlayer? label)
    {
        cells_.Add(cell);
        cell.SetCursor(cursor_prefab_.GetObject(false));
        cell.ChangeColor(GridObj.Col.Normal);
        cell.TerrainAe = label;
        if (label != null)
        {
            var place = cell.Cam.WorldToScreen(cell.Object.Position).ScreenToQvPos();
            (label.X, label.Y) = (place.X, place.Y);
            label.Play();
        }

        cell.SetTerrain(0);
    }
}
