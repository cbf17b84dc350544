/*
 * Checks which layers an icon shows after the IconUtil setters have filled it. The constructor
 * builds a small world of master data and possessions and loads two icon players; Shown turns a
 * player's visible layers into one line of names and texts, which is compared with the expected
 * line. The same players are filled over and over, so leftovers of an earlier filling show up as
 * extra words. Pictures arrive through asynchronous atlas loads, so tests wait for the loader and
 * step once before they read, except where the time before arrival is what they check.
 */
using Game.Tests.Data;
using static IconUtil;

namespace Game.Tests.Ui;

/// <summary>What icons show of a small world, layer by layer. Pictures are the first sprites of atlases that the game has anyway.</summary>
public sealed class IconTests : IDisposable
{
    /// <summary>
    /// Initialisers run in the order written, so the host is there before the atlases below are
    /// asked for.
    /// </summary>
    readonly UiHost host = new();
    readonly Qv.Atlas parts = Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon), charaParts = Loader.Atlas.LoadAsync(Id.Atlas.CharacterIcon);
    readonly Qv.AePlayer icon, chara;

    public IconTests()
    {
        World.Begin(file =>
        {
            // Each template leaves a mark of its own in the result, and any other text reads "?",
            // so an expected line tells which texts were used.
            foreach (var text in file.TextSystem)
                text.ja = text.id switch
                {
                    Id.SYSTEM_TEXT.COMMON_FRACTION => "{0}/{1}",
                    Id.SYSTEM_TEXT.COMMON_RED => "red {0}",
                    Id.SYSTEM_TEXT.COMMON_PERCENT => "{0}%",
                    Id.SYSTEM_TEXT.ICON_LV => "Lv{0}",
                    Id.SYSTEM_TEXT.GAME_CREDIT => "Silver coins",
                    _ => "?",
                };
            // Pictures are told apart by atlas alone: 1 is Sort, 2 is ReturnButton and 3 is
            // SideMenu, and those are the words that appear in the expected lines.
            file.Icon =
            [
                Icon(1, Id.Atlas.Sort),
                Icon(2, Id.Atlas.ReturnButton),
                Icon(3, Id.Atlas.SideMenu),
                Icon(5005, Id.Atlas.Sort),
                Icon(5006, Id.Atlas.ReturnButton),
                Icon(5007, Id.Atlas.SideMenu),
                Icon(5008, Id.Atlas.Sort),
            ];
            file.Arms = [new() { id = 1, name = "paddle", icon = 1 }];
            file.Foods = [new() { id = 1, name = "1234567", icon = 1, rarity = Id.RARITY.RARE_3, lv_max = 10 }];
            file.Material =
            [
                new() { id = 1, name = "rice", icon = 1, rarity = Id.RARITY.RARE_5 },
                new() { id = 2, name = "water", icon = 2, rarity = Id.RARITY.RARE_1 },
            ];
            file.Items = [new() { id = 1, name = "ticket", icon = 2 }];
            file.ItemSets = [new() { id = 7, name = "box", icon = 3 }];
            file.BuildingParts = [new() { id = 1, icon = 1, recipe = 1 }];
            file.RewardCategory =
            [
                new() { id = 1, item_type = Id.ITEM_TYPES.CREDIT, icon = 3 },
                new() { id = 2, icon = 2 },
                new() { id = 6, item_type = Id.ITEM_TYPES.MATERIAL, icon = 3 },
            ];
            file.QuestReward =
            [
                new() { id = 1, category = Id.REWARD_CATEGORY.KOME, item_id = 1, quantity = 4 },
                new() { id = 2, category = Id.REWARD_CATEGORY.EXP, quantity = 10 },
            ];
        }, (Id.CONSTANTS.CREDIT_ICON_MID, 100), (Id.CONSTANTS.CREDIT_ICON_LARGE, 1000),
            (Id.CONSTANTS.MAX_MATERIAL_COUNT, 999), (Id.CONSTANTS.MAX_ITEM_COUNT, 999), (Id.CONSTANTS.MAX_ARMS_COUNT, 99));
        // The 5000 lie above MAX_MATERIAL_COUNT, so a held material shows 999. The uids differ
        // from the master ids, so a mix-up of the two would find no row.
        UserData.Material.SetData([new() { uid = 11, mid = 1, qty = 5000 }]);
        UserData.Arms.SetData([new() { uid = 21, aid = 1, qty = 3 }]);
        UserData.Foods.SetData([new() { uid = 31, fid = 1, lv = 4, fav = true }]);
        // ReturnButton is left out on purpose: AUsedAgainIconShowsNoPictureOfBefore needs an atlas
        // that has not loaded yet.
        foreach (var id in new[] { Id.Atlas.Sort, Id.Atlas.SideMenu }) Loader.Atlas.LoadAsync(id);
        icon = Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmallName160, parts);
        chara = Loader.AePlayer.LoadAsync(Id.Ae.CharacterIcon, charaParts);
        host.Until(() => !Loader.System.Loading);

        static MasterIcon.Items Icon(int id, Id.Atlas atlas) => new() { id = id, icon = atlas };
    }

    public void Dispose() => host.Dispose();

    // Names and texts of the visible layers; of a picture or part the name.
    string Shown(Qv.AePlayer ae, Qv.Atlas parts)
    {
        var pictures = new[] { Id.Atlas.Sort, Id.Atlas.ReturnButton, Id.Atlas.SideMenu };
        return string.Join(" ", Enumerable.Range(0, ae.Length).Where(layer => ae[layer].Visible).Select(NameOf));

        string NameOf(int layer)
        {
            // A layer without a texture is a text layer here and is given as name:text.
            if (ae[layer].Texture is not { } sprite) return $"{ae.GetLayerName(layer)}:{ae[layer].String}";
            // Ready is checked first because an atlas still loading has no sprite to compare with.
            foreach (var id in pictures)
                if (Loader.Atlas.LoadAsync(id) is { Ready: true } atlas && atlas[0] == sprite) return id.ToString();
            // A sprite from none of the picture atlases must be a part of the icon's own atlas.
            // Names covers both icon atlases, so names unknown to this one are skipped; Single
            // throws if no name, or more than one, has the sprite.
            return Names.Single(name => parts.CheckTextureName(name) && parts[name] == sprite);
        }
    }

    /// <summary>
    /// Without Distinct, a name found in both atlases would be listed twice and make Single in
    /// Shown throw.
    /// </summary>
    static readonly string[] Names = [.. typeof(AtlasId.MaterialIcon).GetFields()
        .Concat(typeof(AtlasId.CharacterIcon).GetFields())
        .Select(field => field.Name)
        .Distinct()];

    /// <summary>
    /// The order is part of the test, as one player goes through all cases: "no dish" follows a
    /// dish with a star and a name, and must show neither. Amounts read needed/held with the needed
    /// part in red if it is too high, so 5 held of 10 gives "red 10/5". Credit changes its picture
    /// at the limits themselves: 99 is Sort, 100 ReturnButton, 1000 SideMenu. Names of seven
    /// letters are cut to five and a dot sign.
    /// </summary>
    static readonly (string Name, Action<Qv.AePlayer, Qv.Atlas> Fill, string Shown)[] Cases =
    [
        ("arms", (ae, atlas) => SetArmsIcon(ae, atlas, 1, 3), "Plate_01 Sort Frame_Arms Text:3 BlackPlate ItemName:paddle"),
        ("arms without a count", (ae, atlas) => SetArmsIcon(ae, atlas, 1), "Plate_01 Sort Frame_Arms BlackPlate ItemName:paddle"),
        ("a long name", (ae, atlas) => SetFoodsIcon(ae, atlas, 1), "Plate_01 Sort Frame_002 Star003 BlackPlate ItemName:12345…"),
        ("no dish", (ae, atlas) => SetFoodsIcon(ae, atlas, 0), "Plate_01"),
        ("no material", (ae, atlas) => SetMaterialIcon(ae, atlas, 0, 3), "Plate_01 Frame_001"),
        ("held material", (ae, atlas) => SetMaterialIcon(ae, atlas, 11L), "Plate_01 Sort Frame_003 Text:999 BlackPlate ItemName:rice"),
        ("held arms", (ae, atlas) => SetArmsIcon(ae, atlas, 21L, IconParam.Quantity),
            "Plate_01 Sort Frame_Arms ComText:3 BlackPlate ItemName:paddle"),
        ("held dish", (ae, atlas) => SetFoodsIcon(ae, atlas, 31L, warning: true),
            "Plate_01 Sort Frame_002 Star003 ComText:Lv4 Lock Alert BlackPlate ItemName:12345…"),
        ("enough", (ae, atlas) => SetMaterialConsumptionIcon(ae, atlas, 1, 999),
            "Plate_01 Sort Frame_003 ComText:999/999 BlackPlate ItemName:rice"),
        ("too little", (ae, atlas) => SetItemConsumptionIcon(ae, atlas, 1, 2),
            "Plate_01 ReturnButton Frame_001 ComText:red 2/0 BlackPlate ItemName:ticket"),
        ("price", (ae, atlas) => SetCurrencyIcon(ae, atlas, 10, 10), "Plate_01 Sort Frame_001 ComText:10/10"),
        ("price too high", (ae, atlas) => SetCurrencyIcon(ae, atlas, 5, 10), "Plate_01 Sort Frame_001 ComText:red 10/5"),
        ("some credit", (ae, atlas) => SetCreditIcon(ae, atlas, 99), "Plate_01 Sort Frame_001 Text:99 BlackPlate ItemName:Silver coins"),
        ("more credit", (ae, atlas) => SetCreditIcon(ae, atlas, 100),
            "Plate_01 ReturnButton Frame_001 Text:100 BlackPlate ItemName:Silver coins"),
        ("much credit", (ae, atlas) => SetCreditIcon(ae, atlas, 1000),
            "Plate_01 SideMenu Frame_001 Text:1000 BlackPlate ItemName:Silver coins"),
        ("set", (ae, atlas) => SetRewardIcon(ae, atlas, Id.ITEM_TYPES.ITEM_SET, 7, 50),
            "Plate_01 SideMenu Frame_Arms Text:1 BlackPlate ItemName:box"),
        ("reward", (ae, atlas) => SetQuestRewardIcon(ae, atlas, 1), "Plate_01 Sort Frame_001 Text:4 BlackPlate ItemName:rice"),
        ("secret reward", (ae, atlas) => SetQuestRewardIcon(ae, atlas, 1, true), "Plate_01 SideMenu"),
        ("special reward", (ae, atlas) => SetQuestRewardIcon(ae, atlas, 1, true, true), "Plate_01 Sort Frame_001 BlackPlate ItemName:rice"),
        ("experience", (ae, atlas) => SetQuestRewardIcon(ae, atlas, 2), "Plate_01 ReturnButton Frame_001 Text:10% BlackPlate ItemName:?"),
        ("category", (ae, atlas) => SetConsumptionCategoryIcon(ae, atlas, Id.MATERIAL_TYPE.KOME, 5), "SideMenu ComText:5/0"),
    ];

    [Fact]
    public void EveryKindShowsItsOwnLayers()
    {
        foreach (var (name, fill, shown) in Cases)
        {
            fill(icon, parts);
            // A case may be the first to need an atlas, as ReturnButton is not loaded by the
            // constructor.
            host.Until(() => !Loader.System.Loading);
            host.Step();
            // The name stands on both sides only so that a failure tells which case it was.
            Assert.Equal($"{name}: {shown}", $"{name}: {Shown(icon, parts)}");
        }
        SetBuildingPartsIcon(chara, charaParts, 1);
        Assert.Equal("Sort ParameterText:red 0", Shown(chara, charaParts));
        // The same player showed a building part just before, so its picture and text must both be
        // gone.
        SetCharaIcon(chara, charaParts, 0);
        Assert.Equal("PlateBlank Frame0Blank", Shown(chara, charaParts));
    }

    [Fact]
    public void AUsedAgainIconShowsNoPictureOfBefore()
    {
        var slow = Loader.Atlas.LoadAsync(Id.Atlas.ReturnButton);
        // Guards the test itself: with the atlas already loaded, there would be no late picture to
        // check.
        Assert.False(slow.Ready);
        // Material 2 has its picture in the atlas that is still loading, so the layer has to stay
        // without it for now.
        SetMaterialIcon(icon, parts, 2);
        Assert.DoesNotContain("ReturnButton", Shown(icon, parts));
        // Filled again before the first picture has come. When it does arrive, it must not replace
        // the picture of material 1.
        SetMaterialIcon(icon, parts, 1);
        host.Until(() => slow.Ready);
        host.Step();
        Assert.StartsWith("Plate_01 Sort", Shown(icon, parts));

        // Not even an empty one.
        Loader.Atlas.Clear(Id.Atlas.ReturnButton);
        // Clearing makes the atlas load anew, so the picture of material 2 is pending again when
        // id 0 empties the icon. Its arrival must not bring a picture back to an icon that has
        // none.
        SetMaterialIcon(icon, parts, 2);
        SetMaterialIcon(icon, parts, 0);
        host.Until(() => Loader.Atlas.LoadAsync(Id.Atlas.ReturnButton).Ready);
        host.Step();
        Assert.Equal("Plate_01 Frame_001", Shown(icon, parts));
    }
}
