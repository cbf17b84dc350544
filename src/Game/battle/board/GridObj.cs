using System.Numerics;
using Engine;
using Label = AeId.BattlePopPosition;

/// <summary>One cell of the board: who stands in it, its card, its terrain and its cursor.</summary>
public sealed class GridObj : Component
{
    public enum Col
    {
        Normal,
        Red,
        Green,
    }

    Renderer cell_render_, card_render_;
    Renderer? cursor_render_;

    /// <summary>The cell's column and row.</summary>
    public (int x, int y) IntPos { get; set; }

    /// <summary>The cell's place below the board's root.</summary>
    public Vector3 LocalPos
    {
        get => Object.LocalPosition;
        set => Object.LocalPosition = value;
    }

    /// <summary>Every enemy in the cell, in the order of arrival.</summary>
    public List<Unit> InsideEnemy { get; } = [];

    /// <summary>The enemies that the ally holds, in the order in which it stopped them.</summary>
    public List<UnitEnemy> BlockEnemy { get; } = [];

    /// <summary>The ranged enemies that attack from this cell.</summary>
    public List<UnitEnemy> AttackEnemy { get; } = [];

    public UnitAlly? Ally { get; private set; }

    /// <summary>How many enemies stand in one column of a group.</summary>
    public int MaxY { get; set; } = 5;

    /// <summary>The distance between the columns of a group, and between the enemies of a column.</summary>
    public Vector2 Interval { get; set; } = new(.1f, .15f);

    /// <summary>Where the held group stands.</summary>
    public Vector2 EnemyPos { get; set; } = new(.3f, -.1f);

    /// <summary>Where the attacking group stands.</summary>
    public Vector2 EnemyPosCenter { get; set; }

    public Vector2 AllyPos { get; set; } = new(-.3f, -.3f);
    public Camera Cam { get; set; }
    public GridField Field { get; set; }
    public BoxCollider Collider { get; private set; }
    public ActCard? Card { get; set; }

    /// <summary>A row of the terrain types; 0 or less for none.</summary>
    public int TerrainType { get; private set; }

    /// <summary>The label that tells what the terrain does. It shows during a drag.</summary>
    public Qv.AePlayer? TerrainAe { get; set; }

    public int BlockCount => BlockEnemy.Count;

    /// <summary>Whether the ally can hold one more enemy.</summary>
    public bool BlockEnable => Ally is { IsDead: false } && BlockCount < Ally.Capacity;

    protected override void OnCreate()
    {
        cell_render_ = Object.Get<Renderer>()!;
        card_render_ = Object.Find(GridField.CardQuad)!.Get<Renderer>()!;
        Collider = Object.GetInChildren<BoxCollider>()!;
    }

    public void SetCursor(SceneObject cursor)
    {
        cursor.SetParent(Object, false);
        cursor.LocalPosition = Vector3.Zero;
        cursor_render_ = cursor.Get<Renderer>();
    }

    public void ChangeColor(Col col)
    {
        if (cursor_render_ == null) return;
        cursor_render_.SharedMaterial = col switch
        {
            Col.Red => Field.MatCursorRed,
            Col.Green => Field.MatCursorGreen,
            _ => Field.MatEmpty,
        };
    }

    public void SetTerrain(int type)
    {
        TerrainType = type;
        cell_render_.SharedMaterial = type > 0 ? Field.MatTerrain[type] : Field.MatDefault;
        ShowCard();
        WriteLabel();
    }

    /// <summary>Whether the terrain favours the element.</summary>
    public bool CheckTerrainMatch(Id.ELEMENT elm) =>
        Array.Exists(MasterData.TerrainParam.Values, row => row.type == TerrainType && row.elm == elm && row.param > 0);

    /// <summary>Forgets dead enemies, and lets the card wear out.</summary>
    public void Main()
    {
        InsideEnemy.RemoveAll(static enemy => enemy.IsDead);
        if (Card == null) return;
        Card.Main();
        if (!Card.Active)
        {
            Card.Delete();
            Card = null;
        }

        ShowCard();
    }

    /// <summary>Puts the ally on the cell. It holds the enemies that are there already, as many as it can.</summary>
    public void SetAlly(UnitAlly ally)
    {
        Ally = ally;
        ally.CurrentGrid = this;
        ally.Trans.SetParent(Object);
        ally.Pos = new(AllyPos, 0);
        foreach (var enemy in InsideEnemy) TryHold((UnitEnemy)enemy);
    }

    /// <summary>Frees the cell and the enemies that were held in it.</summary>
    public void RemoveAlly()
    {
        Ally = null;
        foreach (var enemy in BlockEnemy) enemy.ResetBlock();
        BlockEnemy.Clear();
    }

    public void EnterGrid(UnitEnemy enemy)
    {
        enemy.CurrentGrid = this;
        InsideEnemy.Add(enemy);
        TryHold(enemy);
    }

    public void ExitGrid(UnitEnemy enemy) => InsideEnemy.Remove(enemy);

    /// <summary>The ally holds the enemy, whatever it was doing.</summary>
    public void SetEnemy(UnitEnemy enemy)
    {
        BlockEnemy.Add(enemy);
        enemy.CurrentGrid = this;
        enemy.Interrupt();
        UpdateEnemyPos();
    }

    public void RemoveEnemy(UnitEnemy enemy)
    {
        BlockEnemy.Remove(enemy);
        AttackEnemy.Remove(enemy);
        UpdateEnemyPos();
    }

    public void SetAttackEnemy(UnitEnemy enemy)
    {
        if (AttackEnemy.Contains(enemy)) return;
        AttackEnemy.Add(enemy);
        UpdateEnemyPos();
    }

    /// <summary>Whether a ranged enemy may attack from here: the cell has no ally, and room for it.</summary>
    public bool AttackEnable(UnitEnemy unit)
    {
        var attackers = AttackEnemy.Count + (AttackEnemy.Contains(unit) ? 0 : 1);
        return Ally == null && attackers <= MasterData.Constants[Id.CONSTANTS.MAX_GRID_ENEMY];
    }

    /// <summary>Fires the card if it waits for this event from a unit of this side.</summary>
    public bool CardExec(Unit unit, Id.CONDITION_TYPE cond)
    {
        if (Card is not { Enable: true, IsFiring: false } card || card.Condition != cond) return false;
        var side = card.TargetForce(0);
        if (side != UnitForce.Everyone && side != unit.Force) return false;
        card.SetUnit(unit);
        card.Apply();
        return true;
    }

    void TryHold(UnitEnemy enemy)
    {
        if (!BlockEnable || enemy.IsDead) return;
        SetEnemy(enemy);
        enemy.Block = true;
    }

    void UpdateEnemyPos()
    {
        LineUp(BlockEnemy, EnemyPos);
        LineUp(AttackEnemy, EnemyPosCenter);
    }

    /// <summary>Stands a group in columns of <see cref="MaxY"/> around a spot of the cell.</summary>
    void LineUp(List<UnitEnemy> group, Vector2 spot)
    {
        var full_columns = group.Count / MaxY;
        var rows = Math.Min(group.Count, MaxY);
        var left = LocalPos.X + spot.X - Interval.X * full_columns / 2;
        var bottom = LocalPos.Y + spot.Y - Interval.Y * (rows - 1) / 2;
        for (var i = 0; i < group.Count; i++)
        {
            var (column, row) = Math.DivRem(i, MaxY);
            group[i].Pos = group[i].Pos with { X = left + Interval.X * column, Y = bottom + Interval.Y * row };
        }
    }

    void ShowCard()
    {
        if (Card != null) card_render_.SharedMaterial = Field.MatCard[Card.CardMst.id];
        else card_render_.SharedMaterial = TerrainType > 0 ? Field.MatTerrainCard[TerrainType] : Field.MatEmpty;
    }

    /// <summary>Writes the label, which tells the first effect of this kind of terrain.</summary>
    void WriteLabel()
    {
        if (TerrainAe is not { } label) return;
        var effect = Array.Find(MasterData.TerrainParam.Values, row => row.type == TerrainType);
        label[Label.BattlePopupFlame].Visible = effect != null;
        label[Label.PositionPopText].String = effect is { param: > 0 }
            ? Tell(Id.SYSTEM_TEXT.BATTLE_ELEMENT_CORRECT_MSG_UP)
            : "";
        label[Label.PositionPopTextRed].String = effect is { param: <= 0 }
            ? Tell(Id.SYSTEM_TEXT.BATTLE_ELEMENT_CORRECT_MSG_DOWN)
            : "";

        string Tell(Id.SYSTEM_TEXT text)
        {
            var percent = Math.Abs((int)MathF.Floor(effect.param * 100));
            return MasterData.TextSystem.Format(text, MasterData.Element[(int)effect.elm], percent);
        }
    }
}
