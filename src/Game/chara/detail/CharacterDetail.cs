using QvUtil;
using Layers = AeId.CharacterDetail;
using Sake = AeId.SakeDetail;

/// <summary>
/// A character at full height with its values and skills, and on a second tab the sake that it stands for.
/// </summary>
public sealed class CharacterDetail : DialogBase<CharacterDetail>
{
    public enum eTabType
    {
        Chara,
        Sake,
    }

    const float DEF_X = -500, DEF_Y = 80, DEF_SCALE = .25f;

    /// <summary>Seconds in which a graph grows.</summary>
    const float STAT_TIME = .3f;

    const float VoiceFadeTime = .25f;
    const int Tags = 10;

    readonly AeLayerSquare total_square_ = new(new(100, 187, 169, 200));
    readonly AeLayerSquare idv_square_ = new(new(68, 114, 196, 200));

    /// <summary>The window of each tab. They name the layers that both have alike.</summary>
    Qv.AePlayer[] ae_detail_ = [];

    CharaFigure figure_;
    CharaSkillRows skills_;
    eTabType tab_type_;

    /// <summary>The next voice tells of the character, not of its sake.</summary>
    bool voice_;

    /// <summary>Graph and numbers show the totals, not the individual values.</summary>
    bool total_;

    public CharaData Chara { get; private set; }

    public static bool IsOpen => !Instance.IsEnd;

    Qv.AePlayer CharaWindow => ae_detail_[(int)eTabType.Chara];

    Qv.AePlayer SakeWindow => ae_detail_[(int)eTabType.Sake];

    bool HasBanner => UserData.Player.EcEnable && Chara.Mst.is_brand == Id.CHARA_TYPE.BRAND;

    /// <summary>Shows a held character.</summary>
    public static void OpenNormal(long uid, Action? on_end) => OpenWith(UserData.Chara[uid], on_end);

    /// <summary>Shows a character of the master data, held or not.</summary>
    public static void OpenLibrary(int cid, Action? on_end) => OpenWith(new(cid), on_end);

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.DetailBase, Id.Atlas.CharacterDetail);
        ae_detail_ = [Own(Id.Ae.CharacterDetail), Own(Id.Ae.SakeDetail)];
        figure_ = Own(CharaFigure.Standing(Qv.Layer.MAIN3_SPINE, static mst =>
            new(DEF_X + mst.detail_spine_offset_x, DEF_Y + mst.detail_spine_offset_y,
                DEF_SCALE * mst.detail_spine_scale)));
    }

    public override void Init()
    {
        skills_ = new(CharaWindow);
        CharaWindow[Layers.AvilityGraphPos] = total_square_;
        CharaWindow[Layers.IndividualGraphPos] = idv_square_;
        WriteBoth(nameof(Layers.ReleaseButtonText), MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_DETAIL_RELEASE]);
        WriteBoth(nameof(Layers.CharacterDetailButtonText),
            MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_DETAIL_CHARA_TAB]);
        WriteBoth(nameof(Layers.SakeDetailButtonText), MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_DETAIL_SAKE_TAB]);
    }

    public override void DispIn()
    {
        base.DispIn();
        figure_.Show(Chara);
        ae_[AeId.DetailBase.CharaBg].Texture = atlas_.OfElement("Portrait", Chara);
        WriteBoth(nameof(Layers.CharacterName), Chara.Mst.name);
        WriteBoth(nameof(Layers.VoiceNameText), Chara.Mst.voice_actor);
        WriteBoth(nameof(Layers.IllustNameText), Chara.Mst.illustrator);
        ShowLock();
        ShowRelease();
        FillCharaWindow();
        FillSakeWindow();
        ShowStatus(total: true);
        ShowTab(eTabType.Chara);
        foreach (var window in ae_detail_) window.PlayIn();
        voice_ = false;
    }

    public override void UpdateUI()
    {
        if (figure_.Loaded) TakeTaps(ae_detail_[(int)tab_type_]);
    }

    public override void DispOut()
    {
        base.DispOut();
        figure_.FadeOut();
        CharaWindow.PlayOnce(Layers.Out);
        SakeWindow.PlayOnce(Sake.Out);
    }

    public override void Clear()
    {
        Sound.Voice.Stop(VoiceFadeTime);
        figure_.Destroy();
        Chara = null!;
    }

    /// <summary>
    /// A change of scene ends it without its end action, which would have told <see cref="DialogDetail"/>.
    /// </summary>
    public override void Delete()
    {
        base.Delete();
        DialogDetail.Active = false;
    }

    /// <summary>The figure stands between the frame and the windows.</summary>
    public override void Disp()
    {
        if (!Ready) return;
        base.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.TOP);
        foreach (var window in ae_detail_) window.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    static void OpenWith(CharaData chara, Action? on_end)
    {
        Instance.Chara = chara;
        StaticOpen(on_end);
    }

    void TakeTaps(Qv.AePlayer window)
    {
        if (Cancelled(AeId.DetailBase.CloseButton)) Close();
        else if (Tapped(window[nameof(Layers.ReleaseButton)].Tap)) GoSelling();
        else if (Chara.UID > 0 && Tapped(window[nameof(Layers.CharacterLockIcon)].Tap)) ToggleLock();
        else if (tab_type_ == eTabType.Chara) TakeCharaTaps();
        else TakeSakeTaps();
    }

    void TakeCharaTaps()
    {
        if (Tapped(CharaWindow[Layers.SakeDetailButton].Tap)) ShowTab(eTabType.Sake);
        else if (Tapped(CharaWindow[Layers.StatusChangeButton].Tap)) ChangeStatus();
        else skills_.OpenTapped(null);
    }

    void TakeSakeTaps()
    {
        if (Tapped(SakeWindow[Sake.CharacterDetailButton].Tap)) ShowTab(eTabType.Chara);
        else if (Tapped(SakeWindow[Sake.VoiceButton].Tap)) Speak();
        else if (Tapped(SakeWindow[Sake.ECShopBannerPos].Tap))
        {
            AnalyticsUtil.EcOpen();
            Engine.Device.OpenPage(Chara.Mst.ec_url);
        }
    }

    // Always by a change of scene: the dialog may stand over any screen, and over other dialogs.
    void GoSelling()
    {
        Home.StartSubScene = Home.SubScene.CharaSell;
        this.ChangeScene(GameBaseScene.GameScene.Home);
    }

    void ToggleLock() => CallApi.SetCharaFavorite(Chara.UID, !Chara.Favorite, ShowLock);

    void Speak()
    {
        var type = voice_ ? Id.VOICE_TYPE.DETAIL_CHARA : Id.VOICE_TYPE.DETAIL_SAKE;
        SakeWindow[Sake.CharacterText].String = SoundUtil.VoicePlay(Chara.CharaId, type);
        voice_ = !voice_;
    }

    void ShowTab(eTabType tab)
    {
        tab_type_ = tab;
        CharaWindow.Visible = tab == eTabType.Chara;
        SakeWindow.Visible = tab == eTabType.Sake;
        // The banner takes the figure's place.
        figure_.Visible = tab == eTabType.Chara || !HasBanner;
    }

    void ShowLock()
    {
        foreach (var window in ae_detail_)
        {
            var heart = window[nameof(Layers.CharacterLockIcon)];
            heart.Texture = atlas_.Switch("CharacterLockIcon", Chara.Favorite);
            // Only a held character can be a favourite.
            heart.Visible = Chara.UID > 0;
        }
    }

    /// <summary>Only a held character can be released.</summary>
    void ShowRelease()
    {
        foreach (var window in ae_detail_)
            foreach (var layer in (string[])[nameof(Layers.ReleaseButton), nameof(Layers.ReleaseButtonText)])
                window[layer].Visible = Chara.UID > 0;
    }

    void FillCharaWindow()
    {
        var window = CharaWindow;
        var isBrand = Chara.Mst.is_brand == Id.CHARA_TYPE.BRAND;
        window[Layers.SakeDetailButton].Visible = window[Layers.SakeDetailButtonText].Visible = isBrand;
        window[Layers.CharacterRarity].Texture = atlas_[$"RarityStar{(int)Chara.IdvRarity}"];
        window[Layers.CharaElementIcon].Texture = atlas_.ElementIcon(Chara);
        window[Layers.RankNum].String = $"＋{Math.Max(0, Chara.DispRank)}";
        window[Layers.CookingName].String = Chara.Food?.Mst.name ?? MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_EMPTY];
        WriteNumbers(
            (Layers.LvNum, Chara.Lv), (Layers.EnemyAcceptTextNum, Chara.Capacity), (Layers.PowerNum, Chara.CombatPower),
            (Layers.HpNum, Chara.Hp), (Layers.OffensivePowerNum, Chara.Atk),
            (Layers.DefensePowerNum, Chara.Def), (Layers.SkillPowerNum, Chara.SkillPower));
        skills_.Show(Chara);
        IconUtil.IconTaskSet(window[Layers.AttackRangePos], ResourcePath.RangeTexPath((int)Chara.Range));
    }

    void FillSakeWindow()
    {
        var window = SakeWindow;
        var mst = Chara.Mst;
        for (var i = 0; i < Tags; i++)
        {
            var name = window[$"TagName{i + 1}"];
            name.Visible = window[$"TagPlate{i + 1}"].Visible = mst.Tag(i) > 0;
            if (name.Visible) name.String = MasterData.SakeTags[mst.Tag(i)].name;
        }
        const int about_sake = (int)Id.VOICE_TYPE.DETAIL_SAKE;
        window[Sake.CharacterText].String = MasterData.Voice.IsExist(mst.id, about_sake)
            ? MasterData.Voice[mst.id, about_sake].text
            : "";
        window[Sake.FavoriteFoodName].String = MasterData.Foods.Find(mst.fav_foods)?.name ?? "";
        window[Sake.ECShopBannerPos].Visible = HasBanner;
        if (HasBanner)
            IconUtil.IconTaskSet(window[Sake.ECShopBannerPos], ResourcePath.CharaToEcBanner(mst.id));
    }

    void ChangeStatus() => ShowStatus(!total_);

    /// <summary>Shows the four totals or the four individual values, and lets their graph grow.</summary>
    void ShowStatus(bool total)
    {
        total_ = total;
        total_square_.Visible = CharaWindow[Layers.AvilityText].Visible = total;
        idv_square_.Visible = CharaWindow[Layers.IndividualText].Visible = !total;
        var (str, vit, tec, men) = total
            ? (Chara.TotalStr, Chara.TotalVit, Chara.TotalTec, Chara.TotalMen)
            : (Chara.IdvStr, Chara.IdvVit, Chara.IdvTec, Chara.IdvMen);
        WriteNumbers(
            (Layers.IndividualStrengthNum, str), (Layers.IndividualVitalityNum, vit),
            (Layers.IndividualTechnicNum, tec), (Layers.IndividualMentalNum, men));
        SetGraphAnim(str, vit, tec, men);
    }

    void SetGraphAnim(int str, int vit, int tec, int men)
    {
        (total_ ? total_square_ : idv_square_).Grow(
            Share(str, GameCalc.LvParamMax_Str), Share(vit, GameCalc.LvParamMax_Vit),
            Share(tec, GameCalc.LvParamMax_Tec), Share(men, GameCalc.LvParamMax_Men), STAT_TIME);

        float Share(int value, Func<int, int> highest_total) =>
            value / (float)(total_ ? highest_total(Chara.Lv) : MasterData.IdvValue.GetStatusMax(Id.RARITY.RARE_5));
    }

    void WriteNumbers(params ReadOnlySpan<(int Layer, int Value)> numbers)
    {
        foreach (var (layer, value) in numbers) CharaWindow[layer].String = value.ToString();
    }

    void WriteBoth(string layer, string text)
    {
        foreach (var window in ae_detail_) window[layer].String = text;
    }
}
