/*
 * Draws the goods icons in six sizes and the character icons in three, and keeps one picture for
 * each size. The tables hold actions that fill an icon player; Show loads one player for each
 * action, lays them out in a grid, fills them, waits for their pictures and keeps the result.
 * Holdings.Fill must run before Show, because many of the actions look up held things by uid.
 * Nothing is asserted about the looks.
 */
using static IconUtil;

namespace Game.Tests.Ui;

/// <summary>Every kind of icon in every size, as a player sees it; the pictures are kept.</summary>
public sealed class IconGalleryTests
{
    /// <summary>
    /// Step is the distance between columns in pixels; rows lie 10 further apart. With 27 goods the
    /// largest size needs four rows of seven, and 4 × 270 just fills the height of 1080, so more
    /// than 28 goods would leave the screen there.
    /// </summary>
    static readonly (Id.Ae Size, int Step)[] Sizes =
    [
        (Id.Ae.MaterialIconSmallName160, 200),
        (Id.Ae.MaterialIconSmall160, 180),
        (Id.Ae.MaterialIconSmall128, 150),
        (Id.Ae.MaterialIconSmallName192, 240),
        (Id.Ae.MaterialIconSmall192, 210),
        (Id.Ae.MaterialIcon, 260),
    ];

    /// <summary>
    /// Rows are looked up when an action runs, not when this table is made, so the host can load
    /// the master data first. The Holdings constants are long and pick the overloads for held
    /// things by uid, while a plain number such as the last 0 is an int and means a master id, here
    /// the empty icon.
    /// </summary>
    static readonly Action<Qv.AePlayer, Qv.Atlas>[] Goods =
    [
        (ae, atlas) => SetArmsIcon(ae, atlas, MasterData.Arms.GetIndex(0).id, 12),
        (ae, atlas) => SetFoodsIcon(ae, atlas, MasterData.Foods.GetIndex(3).id),
        (ae, atlas) => SetCardIcon(ae, atlas, MasterData.Card.GetIndex(0).id),
        (ae, atlas) => SetMaterialIcon(ae, atlas, MasterData.Material.GetIndex(2).id, 250),
        (ae, atlas) => SetSakeIcon(ae, atlas, MasterData.Sake.GetIndex(1).id, 3),
        (ae, atlas) => SetItemIcon(ae, atlas, MasterData.Item.GetIndex(1).id, 99),
        (ae, atlas) => SetItemSetIcon(ae, atlas, MasterData.ItemSets.GetIndex(0).icon, 1),
        (ae, atlas) => SetCurrencyIcon(ae, atlas, 300),
        (ae, atlas) => SetCurrencyIcon(ae, atlas, 5, 10),
        (ae, atlas) => SetCreditIcon(ae, atlas, 12000),
        (ae, atlas) => SetStaminaIcon(ae, atlas, 50),
        (ae, atlas) => SetExpUpIcon(ae, atlas, 20),
        (ae, atlas) => SetCurrencyShopIcon(ae, atlas, MasterData.PayShop.GetIndex(0).id),
        (ae, atlas) => SetMaterialConsumptionIcon(ae, atlas, MasterData.Material.GetIndex(0).id, 100),
        (ae, atlas) => SetMaterialConsumptionIcon(ae, atlas, MasterData.Material.GetIndex(1).id, 100),
        (ae, atlas) => SetItemConsumptionIcon(ae, atlas, MasterData.Item.GetIndex(0).id, 1),
        (ae, atlas) => SetConsumptionCategoryIcon(ae, atlas, Id.MATERIAL_TYPE.WATER, 5),
        (ae, atlas) => SetQuestRewardIcon(ae, atlas, Reward(Id.REWARD_CATEGORY.KOME)),
        (ae, atlas) => SetQuestRewardIcon(ae, atlas, Reward(Id.REWARD_CATEGORY.KOME), true),
        (ae, atlas) => SetQuestRewardIcon(ae, atlas, Reward(Id.REWARD_CATEGORY.ARMS), true, true),
        (ae, atlas) => SetArmsIcon(ae, atlas, Holdings.Arms, IconParam.CoolTime),
        (ae, atlas) => SetFoodsIcon(ae, atlas, Holdings.Food, IconParam.Lv, true),
        (ae, atlas) => SetCardIcon(ae, atlas, Holdings.Card),
        (ae, atlas) => SetMaterialIcon(ae, atlas, Holdings.Material),
        (ae, atlas) => SetSakeIcon(ae, atlas, Holdings.Sake),
        (ae, atlas) => SetItemIcon(ae, atlas, Holdings.Item),
        (ae, atlas) => SetItemIcon(ae, atlas, 0),
    ];

    /// <summary>
    /// The first row of the category will do, as only the kind of icon matters; First throws if
    /// there is none.
    /// </summary>
    static int Reward(Id.REWARD_CATEGORY category) => MasterData.QuestReward.Values.First(reward => reward.category == category).id;

    [Fact]
    public void ThingsOfEveryKind()
    {
        using var host = new UiHost();
        Holdings.Fill();
        foreach (var (size, step) in Sizes)
        {
            // Whole division: a step of 200 gives 9 columns and thus three rows for 27 goods.
            var columns = 1880 / step;
            Show(host, "icons-" + size, size, Id.Atlas.MaterialIcon, Goods, (step, step + 10, columns));
        }
    }

    [Fact]
    public void Characters()
    {
        using var host = new UiHost();
        Holdings.Fill();
        Action<Qv.AePlayer, Qv.Atlas>[] charas =
        [
            (ae, atlas) => SetCharaIcon(ae, atlas, Holdings.Chara),
            (ae, atlas) => SetCharaIcon(ae, atlas, Holdings.Strong, IconParam.Combat, skill: true, warning: true),
            (ae, atlas) =>
                SetCharaIcon(ae, atlas, Holdings.Chara, IconParam.Str, fav_food: true, food_id: MasterData.Chara.GetIndex(0).fav_foods),
            (ae, atlas) => SetCharaIcon(ae, atlas, Holdings.Strong, IconParam.Rank),
            (ae, atlas) => SetCharaIconSimple(ae, atlas, Holdings.Strong, IconParam.Men, true),
            (ae, atlas) => SetCharaIcon(ae, atlas, 0),
            (ae, atlas) => SetBuildingPartsIcon(ae, atlas, MasterData.BuildingParts.GetIndex(0).id, 1),
            (ae, atlas) => SetBuildingPartsIcon(ae, atlas, MasterData.BuildingParts.GetIndex(1).id),
        ];
        // Eight icons in four columns make two rows of 400, which fits the screen in each size.
        foreach (var size in new[] { Id.Ae.CharacterIcon160, Id.Ae.CharacterIcon192, Id.Ae.CharacterIcon })
            Show(host, "icons-" + size, size, Id.Atlas.CharacterIcon, charas, (300, 400, 4));
    }

    static void Show(
        UiHost host,
        string name,
        Id.Ae size,
        Id.Atlas parts,
        Action<Qv.AePlayer, Qv.Atlas>[] icons,
        (int X, int Y, int Columns) grid)
    {
        var atlas = Loader.Atlas.LoadAsync(parts);
        // Each icon needs a player of its own, since all of them are on screen at once.
        var players = Array.ConvertAll(icons, _ => Loader.AePlayer.LoadAsync(size, atlas));
        // The players must have their layers before they are filled below.
        host.Until(() => !Loader.System.Loading);
        for (var i = 0; i < players.Length; i++)
        {
            // Centres the columns: four of them 300 apart lie at -450, -150, 150 and 450.
            players[i].X = (i % grid.Columns - (grid.Columns - 1) / 2f) * grid.X;
            // Counts down from the upper edge at 540 to the middle of the row: with rows of 400,
            // the first lies at 340 and the second at -60.
            players[i].Y = 540 - (i / grid.Columns + .5f) * grid.Y;
            players[i].Play();
            icons[i](players[i], atlas);
        }
        // The square is drawn first so that it lies behind the icons; it covers what the picture
        // before left on screen.
        var task = new Qv.Task(() =>
        {
            Qv.Fig.Square.Disp(0, 0, 1920, 1080, new(0x6A4B6AFF));
            foreach (var player in players) player.Disp();
        }, Qv.Priority.USER_SCENE_MAIN);
        // Filling asks for further atlases for the pictures, so there is a second wait before the
        // picture is kept.
        host.Until(() => !Loader.System.Loading);
        host.Keep(name, 3);
        // Callers use one host for several sizes; a task left running would go on drawing these
        // icons into the next picture.
        task.Clear();
    }
}
