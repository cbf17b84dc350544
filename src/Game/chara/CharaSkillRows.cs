using System.Diagnostics.CodeAnalysis;
using Layers = AeId.CharacterListSkill;

/// <summary>
/// A character's unique skill and its four generic ones, each with name, level and a popup.
/// It works on the layouts CharacterListSkill and CharacterDetail, which name these layers alike.
/// </summary>
public sealed class CharaSkillRows(Qv.AePlayer ae)
{
    static readonly (string Name, string Level, string Area)[] generic_ =
    [
        .. Enumerable.Range(1, 4)
            .Select(row => ($"GenericskillName0{row}", $"GenericskillLevel0{row}", $"GenericTapArea0{row}")),
    ];

    CharaData? chara_;

    public void Show(CharaData? chara)
    {
        chara_ = chara;
        var empty = MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_EMPTY];
        ae[nameof(Layers.UniqueskillName)].String = HasUnique ? chara_.UniqueSkill.name : empty;
        ae[nameof(Layers.UniqueskillLevel)].String = HasUnique ? chara_.UniqueSkillLv.ToString() : empty;
        for (var slot = 0; slot < generic_.Length; slot++)
        {
            var has = HasGeneric(slot);
            ae[generic_[slot].Name].String = has
                ? MasterData.GenericSkill[chara_!.GeneralSkillId[slot]].name
                : Hint(slot) ?? empty;
            ae[generic_[slot].Level].String = has ? chara_!.GeneralSkillLv[slot].ToString() : empty;
        }
    }

    /// <summary>Opens the popup of a skill that is tapped in this frame; true when it has.</summary>
    public bool OpenTapped(Action? on_end)
    {
        if (HasUnique && Tapped(nameof(Layers.UniqueTapArea)))
        {
            UniqueSkillDetail.OpenDetail(chara_, on_end);
            return true;
        }
        for (var slot = 0; slot < generic_.Length; slot++)
        {
            if (!HasGeneric(slot) || !Tapped(generic_[slot].Area)) continue;
            GenericSkillDetail.OpenDetail(chara_.GeneralSkillId[slot], chara_.GeneralSkillLv[slot], on_end);
            return true;
        }
        return false;
    }

    [MemberNotNullWhen(true, nameof(chara_))]
    bool HasUnique => chara_ != null && MasterData.UniqueSkill.ContainsKey(chara_.UniqueSkillId);

    [MemberNotNullWhen(true, nameof(chara_))]
    bool HasGeneric(int slot) => chara_ != null && MasterData.GenericSkill.ContainsKey(chara_.GeneralSkillId[slot]);

    /// <summary>
    /// Tells the rank that opens an empty slot; null for one that is open already or never opens.
    /// </summary>
    string? Hint(int slot)
    {
        var rank = MasterData.CharaRank.GetSkillOpenRank(slot + 1);
        if (chara_ is not { IsMix: false }) return null;
        // A character that is not held has rank 0.
        if (rank <= Math.Max(1, chara_.Rank) || rank > chara_.Mst.max_rank) return null;
        var texts = MasterData.TextSystem;
        return texts.Format(Id.SYSTEM_TEXT.COMMON_GRAY, texts.Format(Id.SYSTEM_TEXT.CHARA_SKILL_OPEN_RANK, rank - 1));
    }

    bool Tapped(string layer) => UIBase.Tapped(ae[layer].Tap);
}
