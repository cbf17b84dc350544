using System.Security.Cryptography;

namespace Server;

/// <summary>New characters, each with individual values of its own.</summary>
public static class Characters
{
    public static CommonCharaResultData Make(long uid, int id)
    {
        var kind = MasterData.Chara[id];
        var chara = new CommonCharaResultData
        {
            uid = uid,
            cid = id,
            lv = 1,
            exp = MasterData.ExpChara[1].exp,
            rank = 1,
            elm = (int)kind.element,
            usl = 1,
            skin = 1,
            isnew = true,
        };
        Roll(chara);
        return chara;
    }

    /// <summary>Draws the four individual values.</summary>
    public static void Roll(CommonCharaResultData chara)
    {
        chara.str = Value();
        chara.vit = Value();
        chara.tec = Value();
        chara.men = Value();

        static int Value() => RandomNumberGenerator.GetInt32(Odds.HighestValue + 1);
    }
}
