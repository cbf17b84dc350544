/// <summary>The three rows of a panel that show the skills of a dish. A tap on a row explains its skill.</summary>
public sealed class FoodSkillRows
{
    /// <summary>
    /// What a layout calls the layers of a row, without the row's number. It need not have all of them.
    /// </summary>
    /// <param name="Name">Of an open skill; it ends in Gray for a closed one, in Green for one about to open.</param>
    /// <param name="Ornaments">Shown together with the plate.</param>
    public sealed record LayerNames(string Plate, string Tap, string Name, params string[] Ornaments);

    /// <summary>Also the ending of the plate's sprite and of the name's layer.</summary>
    enum Look
    {
        Open,
        Gray,
        Green,
    }

    readonly record struct Row(int Skill, int OpenRank, Look Look);

    public static readonly LayerNames Kitchen =
        new("CookingSkillPlate", "CookingSkillTapArea", "CookingSkillName", "ReleaseText", "DetailsIcon");

    public static readonly LayerNames Fusion =
        new("SkillPlate", "SkillPlate", "CookingSkillName", "ReleaseLv", "ReleaseText", "QuestionIcon");

    public static readonly LayerNames Equipment = new("SkillNamePlate", "SkillNamePlate", "SkillName", "QuestionIcon");

    static readonly int[] columns_ = [.. Enumerable.Range(0, FoodData.FOOD_SKILL_NUM)];

    readonly Qv.AePlayer ae_;
    readonly Qv.Atlas atlas_;
    readonly LayerNames names_;
    readonly Qv.AeLayer[] taps_;
    readonly int[] skills_ = new int[FoodData.FOOD_SKILL_NUM];

    public FoodSkillRows(Qv.AePlayer ae, Qv.Atlas atlas, LayerNames names)
    {
        ae_ = ae;
        atlas_ = atlas;
        names_ = names;
        taps_ = [.. columns_.Select(row => Layer(names.Tap, row)!)];
    }

    /// <summary>What a recipe promises; null empties the rows.</summary>
    public void Show(MasterFoods.Items? recipe) =>
        Show(recipe == null ? [] : columns_.Select(i => new Row(recipe.SkillId(i), recipe.OpenRank(i), Look.Open)));

    /// <summary>A held dish, each skill in the row of its column; null empties the rows.</summary>
    /// <param name="next_lv">Skills that a fusion up to this level opens are green.</param>
    public void Show(FoodData? food, int next_lv = 0) =>
        Show(food == null ? [] : columns_.Select(i => RowOf(food, i, next_lv)));

    /// <summary>Without gaps, and without the skills that a better one has replaced.</summary>
    public void ShowPacked(FoodData food) =>
        Show(columns_.Where(i => food.Skill(i) != null && !food.CheckOverlap(i)).Select(i => RowOf(food, i, 0)));

    /// <summary>Opens the popup of a skill that is tapped; true in that frame.</summary>
    public bool Update()
    {
        for (var row = 0; row < taps_.Length; row++)
        {
            if (skills_[row] <= 0 || !taps_[row].Tap) continue;
            Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
            // The skills of dishes have no levels of their own.
            GenericSkillDetail.OpenDetail(skills_[row], 1, null, Qv.Layer.TOP);
            return true;
        }
        return false;
    }

    static Row RowOf(FoodData food, int column, int next_lv)
    {
        var rank = food.SkillOpenRank(column);
        var look = food.GetEnableSkill(column) ? Look.Open : Look.Gray;
        return new(food.Skill(column)?.id ?? 0, rank, food.Lv < rank && rank <= next_lv ? Look.Green : look);
    }

    void Show(IEnumerable<Row> rows)
    {
        var shown = rows.ToArray();
        foreach (var index in columns_) Show(index, shown.ElementAtOrDefault(index));
    }

    void Show(int index, Row row)
    {
        var filled = MasterData.GenericSkill.ContainsKey(row.Skill);
        skills_[index] = filled ? row.Skill : 0;
        taps_[index].Active = filled;
        Layer(names_.Plate, index)?.Visible = filled;
        Layer(names_.Plate, index)?.Texture = atlas_[$"SkillPlate{row.Look}"];
        foreach (var ornament in names_.Ornaments) Layer(ornament, index)?.Visible = filled;
        Layer("ReleaseLevel", index)?.String = filled ? row.OpenRank.ToString() : "";
        foreach (var look in Enum.GetValues<Look>())
        {
            var layer = Layer(look == Look.Open ? names_.Name : names_.Name + look, index);
            layer?.String = filled && look == row.Look ? MasterData.GenericSkill[row.Skill].name : "";
        }
    }

    /// <summary>Null when the layout lacks it. The popup numbers most layers 1 to 3, the screens 01 to 03.</summary>
    Qv.AeLayer? Layer(string name, int index)
    {
        string[] spellings = [$"{name}0{index + 1}", $"{name}{index + 1}"];
        return Array.Find(spellings, ae_.CheckLayerName) is { } known ? ae_[known] : null;
    }
}
