namespace Content.Tables;

/// <summary>
/// The last line of a thing's text tells players where they get it: "よろず屋で買える。" Refuses a place that doesn't
/// give it. Goods of a place's harder quests need their tab's name too: "ふもとの棚田「むずかしい」でまれに。"
/// </summary>
public sealed class OriginStep : Step
{
    /// <summary>A new account has the book of the first dish.</summary>
    const int FirstBook = 10;

    /// <summary>Difficulties from easy to hard, each with the caption of its tab in the list of quests.</summary>
    static readonly (string Type, string Caption)[] difficulties =
    [
        ("EASY", "FIELD_QUEST_DIFF_NORMAL"),
        ("NORMAL", "FIELD_QUEST_DIFF_HARD"),
        ("HARD", "FIELD_QUEST_DIFF_VHARD"),
    ];

    public override IEnumerable<string> Code => ["Content/ids"];

    public override bool OnlyInCheck => true;

    public override IEnumerable<Job> Jobs(Workspace workspace) => [new Job("origins", Check)];

    static void Check(Work work)
    {
        var set = new TableSet(work);
        var links = new Links(set);
        links.Add("ITEM_TYPES", "MATERIAL", "Material");
        links.Add("ITEM_TYPES", "ITEM", "Items");
        links.Add("ITEM_TYPES", "ITEM_SET", "ItemSets");
        links.Add("CHALLENGE_ACTION_TYPES", "SUPPLY_MATERIAL", "Material");
        links.Add("CHALLENGE_ACTION_TYPES", "SUPPLY_SAKE", "Sake");

        // What players get at each place, by the name that they read.
        var places = new Dictionary<string, HashSet<Row>>();
        Gather("ItemSetContents", "item_type_id:item_id", "item_set_id");
        Gather("Shop", "item_type_id:item_id", "shop_list_id");
        Gather("Quest", "item_type_id:item_id", "place");
        Gather("QuestReward", "category:item_id", "quest", "place");
        // Sake comes from ingredients that share the flavour of its group.
        var sake = set.Tables["Sake"];
        foreach (var row in sake.Rows) At(sake, row, "sake_group", "tag1").Add(row);

        foreach (var (table, row) in Rows("Material").Concat(Rows("Sake")).Concat(Rows("Items")))
            Compare(table, row, row, needed: table.Name != "Items" || table.Id(row) != FirstBook);
        foreach (var (table, row) in Rows("Challenges"))
            if (links.Find(table, row, "action_type:param_1") is { Rows: [var wanted] })
                Compare(table, row, wanted, needed: false);

        IEnumerable<(Table, Row)> Rows(string name) => set.Tables[name].Rows.Select(row => (set.Tables[name], row));

        void Gather(string name, string goods, params string[] owner)
        {
            var table = set.Tables[name];
            foreach (var row in table.Rows)
            {
                // A stall may leave a row out.
                if (table.Has("enabled") && table.Number(row, "enabled") == 0) continue;
                if (links.Find(table, row, goods) is not { } link) continue;
                var place = At(table, row, owner);
                place.UnionWith(link.Rows);
                if (link.Table.Name == "ItemSets")
                    foreach (var one in link.Rows) place.UnionWith(At(link.Table, one));
            }
        }

        // The columns lead from row to row up to the place.
        HashSet<Row> At(Table table, Row row, params string[] columns)
        {
            var quests = "";
            foreach (var column in columns)
            {
                if (table.Name == "Quest") quests = Difficulty(table, row);
                // Other rules report a cell that names nothing.
                if (links.Find(table, row, column) is not { Rows: [var next, ..] } link) return [];
                (table, row) = (link.Table, next);
            }
            var name = table.Text(row, "name") + quests;
            return places.TryGetValue(name, out var goods) ? goods : places[name] = [];
        }

        // The name of a place alone stands for its easiest quests: whoever reads it may not have the others yet.
        string Difficulty(Table quests, Row quest)
        {
            var place = quests.Text(quest, "place");
            var easiest = quests.Rows.Where(row => quests.Text(row, "place") == place).Min(Level);
            if (Level(quest) == easiest) return "";
            var texts = set.Tables["TextSystem"];
            var caption = texts.Rows.Find(row => texts.Text(row, "key") == difficulties[Level(quest)].Caption)!;
            return $"「{texts.Text(caption, "ja")}」";

            int Level(Row row) =>
                Array.FindIndex(difficulties, one => one.Type == quests.Text(row, "difficulty_type"));
        }

        void Compare(Table table, Row row, Row thing, bool needed)
        {
            var line = table.Text(row, "text").Split("\\n")[^1];
            var named = places.Where(place => line.Contains(place.Key) && !line.Contains(place.Key + "「")).ToArray();
            foreach (var (name, _) in named.Where(place => !place.Value.Contains(thing)))
                work.Error(table.Path, row.Line, "rule", $"text: players don't get it here: {name}");
            if (needed && named.Length == 0)
                work.Error(table.Path, row.Line, "rule", "text: the last line names no place where players get it");
        }
    }
}
