/// <summary>The tables, and the file that they are read from.</summary>
public static partial class MasterData
{
    /// <summary>
    /// These properties are null until MakeTables(true) has run, and again after MakeTables(false).
    /// In between each holds a table object at once, but its lookups throw
    /// InvalidOperationException until its Create has run, so callers wait for Ready. Init puts new
    /// objects here, so a reference kept from before it still points to the old table.
    /// </summary>
    public static MasterBuilding Building { get; private set; }
    public static MasterBuildingSets BuildingSets { get; private set; }
    public static MasterBuildingParts BuildingParts { get; private set; }
    public static MasterChara Chara { get; private set; }
    /// <summary>
    /// Characters refer to these rows by id in tag_1 to tag_8. 0 stands for no tag there, which is
    /// why CheckTag(0) is false even for a character with empty tag columns.
    /// </summary>
    public static MasterSakeTags SakeTags { get; private set; }
    /// <summary>
    /// The row id is the rank itself, so CharaRank[3] is the row of rank 3, or throws when there is
    /// none.
    /// </summary>
    public static MasterCharaRank CharaRank { get; private set; }
    /// <summary>
    /// Indexed by character id and the rank to be reached: the step from rank 2 to rank 3 is found
    /// under 3, and a missing step gives null. With a single argument the base indexer applies,
    /// which takes a row id and throws.
    /// </summary>
    public static MasterCharaRankUpMaterials CharaRankUpMaterials { get; private set; }
    public static MasterCharaTagSet CharaTagSet { get; private set; }
    public static MasterElement Element { get; private set; }
    /// <summary>
    /// A rank-up slot of type MATERIAL names a row here directly, whatever the character's element.
    /// </summary>
    public static MasterMaterial Material { get; private set; }
    public static MasterMaterialType MaterialType { get; private set; }
    public static MasterRarity Rarity { get; private set; }
    public static MasterTextSystem TextSystem { get; private set; }
    public static MasterVoice Voice { get; private set; }
    public static MasterAction Action { get; private set; }
    public static MasterEnemy Enemy { get; private set; }
    public static MasterUniqueSkill UniqueSkill { get; private set; }
    public static MasterUniqueSkillParam UniqueSkillParam { get; private set; }
    public static MasterGenericSkill GenericSkill { get; private set; }
    public static MasterGenericSkillParam GenericSkillParam { get; private set; }
    /// <summary>
    /// Indexing gives the int itself, by number or by Id.CONSTANTS; Find, GetIndex and Values still
    /// give whole rows.
    /// </summary>
    public static MasterConstants Constants { get; private set; }
    public static MasterConstantsFloat ConstantsFloat { get; private set; }
    public static MasterArms Arms { get; private set; }
    public static MasterSake Sake { get; private set; }
    public static MasterSakeGroup SakeGroup { get; private set; }
    public static MasterLoginBonus LoginBonus { get; private set; }
    public static MasterLoginBonusDays LoginBonusDays { get; private set; }
    public static MasterChallenges Challenges { get; private set; }
    public static MasterChallengeRewards ChallengeRewards { get; private set; }
    public static MasterExpChara ExpChara { get; private set; }
    public static MasterExpUser ExpUser { get; private set; }
    /// <summary>
    /// The grow columns of an Arms row choose a type of rows here, so power, cool time, use count
    /// and extra can each follow a different curve.
    /// </summary>
    public static MasterExpArms ExpArms { get; private set; }
    public static MasterExpFood ExpFood { get; private set; }
    public static MasterFoods Foods { get; private set; }
    public static MasterRegion Region { get; private set; }
    public static MasterEnemyTable EnemyTable { get; private set; }
    public static MasterEnemyBoss Boss { get; private set; }
    public static MasterField Field { get; private set; }
    public static MasterQuest Quest { get; private set; }
    public static MasterQuestLimit QuestLimit { get; private set; }
    public static MasterQuestWave Wave { get; private set; }
    public static MasterBuff Buff { get; private set; }
    public static MasterBattleBg BattleBg { get; private set; }
    public static MasterQuestReward QuestReward { get; private set; }
    /// <summary>
    /// The recipe column of a BuildingParts row is an id of this table.
    /// </summary>
    public static MasterItem Item { get; private set; }
    public static MasterItemSetContents ItemSetContents { get; private set; }
    public static MasterItemSets ItemSets { get; private set; }
    public static MasterRange Range { get; private set; }
    public static MasterRangeType RangeType { get; private set; }
    public static MasterShopList ShopList { get; private set; }
    public static MasterPayShop PayShop { get; private set; }
    public static MasterPayShopItem PayShopItem { get; private set; }
    public static MasterShop Shop { get; private set; }
    public static MasterEventSchedule EventSchedule { get; private set; }
    public static MasterEventTop EventTop { get; private set; }
    public static MasterIcon Icon { get; private set; }
    public static MasterRewardSelectCost RewardSelectCost { get; private set; }
    public static MasterRewardCategory RewardCategory { get; private set; }
    public static MasterCard Card { get; private set; }
    public static MasterTerrain Terrain { get; private set; }
    public static MasterTerrainType TerrainType { get; private set; }
    public static MasterTerrainParam TerrainParam { get; private set; }
    public static MasterIdvValue IdvValue { get; private set; }
    public static MasterPayLimit PayLimit { get; private set; }
    public static MasterSakeKnowledge SakeKnowledge { get; private set; }
    /// <summary>
    /// Resolves rank-up slots of type RANK_UP_MATERIAL: the slot names a group, and the group
    /// together with the character's element gives the material. Where the pair has no row,
    /// MaterialId returns -1.
    /// </summary>
    public static MasterRankMaterial RankMaterial { get; private set; }
    public static MasterSakeRarityTables SakeRarityTables { get; private set; }
    public static MasterTutorialItem TutorialItems { get; private set; }
    /// <summary>
    /// A ShopList row points here through currency_type, and the row found tells by item type and
    /// item id which good is paid.
    /// </summary>
    public static MasterCurrencyType CurrencyType { get; private set; }
    public static MasterHomeBanner HomeBanner { get; private set; }
    public static MasterAdventure Adventure { get; private set; }
    public static MasterFlag Flag { get; private set; }
    public static MasterBanner Banner { get; private set; }

    /// <summary>Makes every table anew and empty, or drops them all.</summary>
    static void MakeTables(bool make)
    {
        // Starts a new list, so the tables made before are no longer reachable through it.
        // OnDestroy therefore calls Destroy on each table first and comes here afterwards; in the
        // other order its loop would find nothing to empty.
        tables_ = [];
        // A new table needs its property above, a line here and a row array in MasterDatas.
        // Without the line here the property stays null and OnDestroy does not reach the table.
        Building = Table<MasterBuilding>();
        BuildingSets = Table<MasterBuildingSets>();
        BuildingParts = Table<MasterBuildingParts>();
        Chara = Table<MasterChara>();
        SakeTags = Table<MasterSakeTags>();
        CharaRank = Table<MasterCharaRank>();
        CharaRankUpMaterials = Table<MasterCharaRankUpMaterials>();
        CharaTagSet = Table<MasterCharaTagSet>();
        Element = Table<MasterElement>();
        Material = Table<MasterMaterial>();
        MaterialType = Table<MasterMaterialType>();
        Rarity = Table<MasterRarity>();
        TextSystem = Table<MasterTextSystem>();
        Voice = Table<MasterVoice>();
        Action = Table<MasterAction>();
        Enemy = Table<MasterEnemy>();
        UniqueSkill = Table<MasterUniqueSkill>();
        UniqueSkillParam = Table<MasterUniqueSkillParam>();
        GenericSkill = Table<MasterGenericSkill>();
        GenericSkillParam = Table<MasterGenericSkillParam>();
        Constants = Table<MasterConstants>();
        ConstantsFloat = Table<MasterConstantsFloat>();
        Arms = Table<MasterArms>();
        Sake = Table<MasterSake>();
        SakeGroup = Table<MasterSakeGroup>();
        LoginBonus = Table<MasterLoginBonus>();
        LoginBonusDays = Table<MasterLoginBonusDays>();
        Challenges = Table<MasterChallenges>();
        ChallengeRewards = Table<MasterChallengeRewards>();
        ExpChara = Table<MasterExpChara>();
        ExpUser = Table<MasterExpUser>();
        ExpArms = Table<MasterExpArms>();
        ExpFood = Table<MasterExpFood>();
        Foods = Table<MasterFoods>();
        Region = Table<MasterRegion>();
        EnemyTable = Table<MasterEnemyTable>();
        Boss = Table<MasterEnemyBoss>();
        Field = Table<MasterField>();
        Quest = Table<MasterQuest>();
        QuestLimit = Table<MasterQuestLimit>();
        Wave = Table<MasterQuestWave>();
        Buff = Table<MasterBuff>();
        BattleBg = Table<MasterBattleBg>();
        QuestReward = Table<MasterQuestReward>();
        Item = Table<MasterItem>();
        ItemSetContents = Table<MasterItemSetContents>();
        ItemSets = Table<MasterItemSets>();
        Range = Table<MasterRange>();
        RangeType = Table<MasterRangeType>();
        ShopList = Table<MasterShopList>();
        PayShop = Table<MasterPayShop>();
        PayShopItem = Table<MasterPayShopItem>();
        Shop = Table<MasterShop>();
        EventSchedule = Table<MasterEventSchedule>();
        EventTop = Table<MasterEventTop>();
        Icon = Table<MasterIcon>();
        RewardSelectCost = Table<MasterRewardSelectCost>();
        RewardCategory = Table<MasterRewardCategory>();
        Card = Table<MasterCard>();
        Terrain = Table<MasterTerrain>();
        TerrainType = Table<MasterTerrainType>();
        TerrainParam = Table<MasterTerrainParam>();
        IdvValue = Table<MasterIdvValue>();
        PayLimit = Table<MasterPayLimit>();
        SakeKnowledge = Table<MasterSakeKnowledge>();
        RankMaterial = Table<MasterRankMaterial>();
        SakeRarityTables = Table<MasterSakeRarityTables>();
        TutorialItems = Table<MasterTutorialItem>();
        CurrencyType = Table<MasterCurrencyType>();
        HomeBanner = Table<MasterHomeBanner>();
        Adventure = Table<MasterAdventure>();
        Flag = Table<MasterFlag>();
        Banner = Table<MasterBanner>();

        // Local so that it can read make: the same list of assignments serves both to create and
        // to drop, and the two cannot drift apart. The new() constraint allows the construction,
        // and IMasterBase lets tables of different row types share one list.
        T Table<T>() where T : class, IMasterBase, new()
        {
            // The null! only quiets the nullable check. After a drop the properties really are
            // null, so using one fails with NullReferenceException and not with the table's own
            // "is not loaded" message.
            if (!make) return null!;
            // The table has no rows yet; they arrive when its Create reads its Master property.
            var table = new T();
            // Registered in the order of the assignments above, so that code which handles all
            // tables alike can call Create or Destroy without knowing their types.
            tables_.Add(table);
            return table;
        }
    }

    /// <summary>The file as it is read: the rows of each table under its name.</summary>
    public sealed class MasterDatas
    {
        /// <summary>
        /// The field names are the table names in the file, so renaming one cuts it off from its
        /// data. A table whose array is null makes its Create throw, whereas an empty array gives a
        /// valid table with Count 0.
        /// </summary>
        public MasterBuilding.Items[] Building;
        public MasterBuildingSets.Items[] BuildingSets;
        public MasterBuildingParts.Items[] BuildingParts;
        public MasterChara.Items[] Chara;
        public MasterSakeTags.Items[] SakeTags;
        public MasterCharaRank.Items[] CharaRank;
        public MasterCharaRankUpMaterials.Items[] CharaRankUpMaterials;
        public MasterCharaTagSet.Items[] CharaTagSet;
        public MasterElement.Items[] Element;
        public MasterMaterial.Items[] Material;
        public MasterMaterialType.Items[] MaterialType;
        public MasterRarity.Items[] Rarity;
        public MasterTextSystem.Items[] TextSystem;
        public MasterVoice.Items[] Voice;
        public MasterAction.Items[] Action;
        public MasterEnemy.Items[] Enemy;
        public MasterUniqueSkill.Items[] UniqueSkill;
        public MasterUniqueSkillParam.Items[] UniqueSkillParam;
        public MasterGenericSkill.Items[] GenericSkill;
        public MasterGenericSkillParam.Items[] GenericSkillParam;
        public MasterConstants.Items[] Constants;
        public MasterConstantsFloat.Items[] ConstantsFloat;
        public MasterArms.Items[] Arms;
        public MasterSake.Items[] Sake;
        public MasterSakeGroup.Items[] SakeGroup;
        public MasterLoginBonus.Items[] LoginBonus;
        public MasterLoginBonusDays.Items[] LoginBonusDays;
        public MasterChallenges.Items[] Challenges;
        public MasterChallengeRewards.Items[] ChallengeRewards;
        public MasterExpChara.Items[] ExpChara;
        public MasterExpUser.Items[] ExpUser;
        public MasterExpArms.Items[] ExpArms;
        public MasterExpFood.Items[] ExpFood;
        public MasterFoods.Items[] Foods;
        /// <summary>
        /// Holds the rows of the Region table; the file uses another name than the property, so go
        /// by the row type when matching the two.
        /// </summary>
        public MasterRegion.Items[] CollectionPlace;
        public MasterEnemyTable.Items[] EnemyTable;
        /// <summary>
        /// Belongs to the Boss property. EnemyTable above is a separate table with its own row
        /// type.
        /// </summary>
        public MasterEnemyBoss.Items[] EnemyBossTable;
        public MasterField.Items[] Field;
        public MasterQuest.Items[] Quest;
        public MasterQuestLimit.Items[] QuestLimit;
        /// <summary>
        /// Belongs to the Wave property, which drops the prefix that the file's name has.
        /// </summary>
        public MasterQuestWave.Items[] QuestWave;
        public MasterBuff.Items[] Buff;
        public MasterBattleBg.Items[] BattleBg;
        public MasterQuestReward.Items[] QuestReward;
        /// <summary>
        /// Plural here, while the property is Item; the name is also that of the nested row
        /// classes, but this is an array of MasterItem rows only.
        /// </summary>
        public MasterItem.Items[] Items;
        public MasterItemSetContents.Items[] ItemSetContents;
        public MasterItemSets.Items[] ItemSets;
        public MasterRange.Items[] Range;
        public MasterRangeType.Items[] RangeType;
        public MasterShopList.Items[] ShopList;
        public MasterPayShop.Items[] PayShop;
        public MasterPayShopItem.Items[] PayShopItem;
        public MasterShop.Items[] Shop;
        public MasterEventSchedule.Items[] EventSchedule;
        public MasterEventTop.Items[] EventTop;
        public MasterIcon.Items[] Icon;
        public MasterRewardSelectCost.Items[] RewardSelectCost;
        public MasterRewardCategory.Items[] RewardCategory;
        public MasterCard.Items[] Card;
        public MasterTerrain.Items[] Terrain;
        public MasterTerrainType.Items[] TerrainType;
        public MasterTerrainParam.Items[] TerrainParam;
        /// <summary>
        /// Belongs to the IdvValue property; the row type MasterIdvValue.Items is what links the
        /// two names.
        /// </summary>
        public MasterIdvValue.Items[] IndividualValueTables;
        public MasterPayLimit.Items[] PayLimit;
        public MasterSakeKnowledge.Items[] SakeKnowledge;
        public MasterRankMaterial.Items[] RankMaterial;
        public MasterSakeRarityTables.Items[] SakeRarityTables;
        public MasterTutorialItem.Items[] TutorialItems;
        public MasterCurrencyType.Items[] CurrencyType;
        public MasterHomeBanner.Items[] HomeBanner;
        public MasterAdventure.Items[] Adventure;
        /// <summary>
        /// Plural in the file, while the property is Flag.
        /// </summary>
        public MasterFlag.Items[] Flags;
        public MasterBanner.Items[] Banner;
    }
}
