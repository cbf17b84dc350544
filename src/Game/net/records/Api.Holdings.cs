namespace Network;

// One held thing each, known by its uid; `add` is what the action added to a stack.
public partial class Api
{
    [WireRecord]
    public sealed class CommonCharaResultData
    {
        public long uid;
        public int cid;
        public int lv;
        public int exp;
        public int rank;
        public int elm;
        public int str, vit, tec, men; // individual values
        public int usl; // unique skill level
        public int gs1, gs2, gs3, gs4; // general skills
        public int gsl1, gsl2, gsl3, gsl4; // and their levels
        public int skin;
        public bool fav;
        public bool isnew;
    }

    [WireRecord]
    public sealed class CommonCardResultData
    {
        public long uid;
        public int cid;
        public bool fav;
        public bool isnew;
    }

    [WireRecord]
    public sealed class CommonFoodResultData
    {
        public long uid;
        public int fid;
        public int lv;
        public int exp;
        public long ecuid; // the character that wears it; 0 or less for none
        public int pos;
        public bool fav;
        public bool isnew;
    }

    [WireRecord]
    public sealed class CommonArmResultData
    {
        public long uid;
        public int aid;
        public int pow, cool, cnt, ex; // levels of power, cool time, use count and extra
        public int qty;
        public bool isnew;
        public int add;
    }

    [WireRecord]
    public sealed class CommonMaterialResultData
    {
        public long uid;
        public int mid;
        public int qty;
        public bool isnew;
        public int add;
    }

    [WireRecord]
    public sealed class CommonItemResultData
    {
        public long uid;
        public int iid;
        public int qty;
        public bool isnew;
        public int add;
    }

    [WireRecord]
    public sealed class CommonSakeResultData
    {
        public long uid;
        public int sid;
        public int qty;
        public bool isnew;
        public int add;
    }

    [WireRecord]
    public sealed class CommonStoryPointResultData
    {
        public long uid;
        public int pid;
        public int qty;
        public int add;
    }

    /// <summary>A team.</summary>
    [WireRecord]
    public sealed class CommonDeckResultData
    {
        public long uid;
        public long lcuid; // leader
        public string name;
        public int num;
        public long[]? charas;
        public long[]? cards;
        public long[]? arms; // 0 for an empty slot
    }
}
