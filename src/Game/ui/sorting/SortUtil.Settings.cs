public static partial class SortUtil
{
    /// <summary>The settings of one list.</summary>
    public struct SortData
    {
        /// <summary>Name of the <see cref="eList"/>.</summary>
        public string? Key;

        public eSortType SortType;
        public eOrderType OrderType;

        /// <summary>One bit for each chosen <see cref="eFilterType"/>; 0 = no filter.</summary>
        public int Filter;

        public void Reset()
        {
            SortType = eSortType.ID;
            OrderType = eOrderType.Descending;
            Filter = 0;
        }
    }

    /// <summary>Every list with settings of its own. Which dialog belongs to a list follows from the order.</summary>
    public enum eList
    {
        None,
        CharaList,
        CharaMixBase,
        CharaMixFeed,
        CharaSkillBase,
        CharaSkillFeed,
        CharaRankup,
        CharaSell,
        CharaFoodEquip,
        CharaTeamLeader,
        CharaTeam,
        CardList,
        CardTeam,
        FoodList,
        FoodMixBase,
        FoodMixFeed,
        FoodSell,
        FoodCharaEquip,
        FoodCreate,
        ArmsList,
        ArmsMix,
        ArmsTeam,
        MaterialWarehouse,
        SakeWarehouse,
        ItemWarehouse,
    }

    public enum eSortType
    {
        ID,
        Rank,
        Level,
        Combat,
        Str,
        Vit,
        Tec,
        Men,
        Power,
        CoolTime,
        UseCount,
        Quantity,
        MaterialType,
        Rarity,
    }

    public enum eOrderType
    {
        Ascending,
        Descending,
    }

    /// <summary>Bit numbers of a filter.</summary>
    public enum eFilterType
    {
        RED,
        BLUE,
        GREEN,
        WHITE,
        BLACK,
        RARE1,
        RARE2,
        RARE3,
        RARE4,
        RARE5,
        Max,
    }
}
