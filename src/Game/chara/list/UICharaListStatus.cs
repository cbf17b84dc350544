using Layers = AeId.CharacterList;
using Stats = AeId.CharacterListStatus;

/// <summary>
/// The panel beside the list of characters: the chosen one's stats or skills, and the dish that it wears.
/// </summary>
public sealed class UICharaListStatus(Qv.AePlayer ae, Qv.Atlas atlas) : ListStatusPanel(ae, atlas), IScreenPart
{
    /// <summary>The page shown.</summary>
    public enum Mode
    {
        Skill,
        Status,
    }

    readonly Qv.AePlayer skill_ae_ = Loader.AePlayer.LoadAsync(Id.Ae.CharacterListSkill, atlas);
    readonly Qv.AePlayer status_ae_ = Loader.AePlayer.LoadAsync(Id.Ae.CharacterListStatus, atlas);
    CharaSkillRows? skills_;
    CharaData? chara_;
    Mode mode_ = Mode.Status;

    public bool Ready => skill_ae_.Ready && status_ae_.Ready;

    /// <summary>Shows that held character, or none for -1.</summary>
    public void Set(long uid)
    {
        chara_ = UserData.Chara.GetAllowNull(uid);
        var name = chara_?.Name ?? MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_LIST_SELECT_CHARA];
        ShowLayers(chara_tab: true, chara_);
        ShowHead(name, chara_?.Favorite == true, (int?)chara_?.IdvRarity, chara_?.Lv);
        ShowBox(UserData.Chara.Count, UserData.Chara.HolderMax);
        ShowPage(mode_);
        skills_ ??= new(skill_ae_);
        skills_.Show(chara_);
        Ae[Layers.CookingName].String = chara_?.Food?.Mst.name ?? Empty;
        status_ae_[Stats.StrengthNum].String = chara_?.TotalStr.ToString() ?? Empty;
        status_ae_[Stats.VitalityNum].String = chara_?.TotalVit.ToString() ?? Empty;
        status_ae_[Stats.TechnicNum].String = chara_?.TotalTec.ToString() ?? Empty;
        status_ae_[Stats.MentalNum].String = chara_?.TotalMen.ToString() ?? Empty;
        if (chara_ == null) return;
        Ae[Layers.CharaBg].Texture = Atlas.OfElement("CharaBase", chara_);
        Ae[Layers.CharaElementIcon].Texture = Atlas.ElementIcon(chara_);
    }

    /// <summary>
    /// Answers the panel's taps. True when a popup or the dish picker has opened: the action runs when that is over.
    /// </summary>
    public bool UpdateMain(Action on_end)
    {
        if (UIBase.Tapped(Ae[Layers.SkillChangeButton].Tap)) ShowPage(mode_ == Mode.Status ? Mode.Skill : Mode.Status);
        if (mode_ == Mode.Skill && skills_!.OpenTapped(on_end)) return true;
        if (!UIBase.Tapped(Ae[Layers.CookingChangeButton].Tap)) return false;
        ChangeFood(chara_!, on_end);
        return true;
    }

    public void Delete()
    {
        skill_ae_.Delete();
        status_ae_.Delete();
    }

    static void ChangeFood(CharaData chara, Action on_end)
    {
        var picker = DialogFoodsEquipSelect.Instance;
        picker.CharaUID = chara.UID;
        DialogFoodsEquipSelect.StaticOpen(() =>
        {
            if (picker.Cancel) on_end();
            else FoodEquip.Start(chara, UserData.Foods.GetAllowNull(picker.FoodUID), on_end);
        });
    }

    void ShowPage(Mode mode)
    {
        mode_ = mode;
        var page = mode == Mode.Status ? status_ae_ : skill_ae_;
        Ae[Layers.StatusSkillPos].AePlayer?.Stop();
        Ae[Layers.StatusSkillPos].AePlayer = page;
        page.Play();
    }
}
