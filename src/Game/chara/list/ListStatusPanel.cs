using QvUtil;
using Layers = AeId.CharacterList;

/// <summary>
/// What the panels of a character and of a card share: both write into the left half of the layout CharacterList.
/// </summary>
public abstract class ListStatusPanel(Qv.AePlayer ae, Qv.Atlas atlas)
{
    static readonly int[] FOOD_LAYER =
    [
        Layers.Base, Layers.LineB, Layers.LineL, Layers.LineR, Layers.LineT,
        Layers.CookingIcon, Layers.CookingName, Layers.CookingChangeButton, Layers.CookingChangeButtonText,
    ];

    protected Qv.AePlayer Ae => ae;

    protected Qv.Atlas Atlas => atlas;

    protected static string Empty => MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_EMPTY];

    /// <summary>Name, favourite mark, stars and level; the last two are null when nothing is chosen.</summary>
    protected void ShowHead(string name, bool favorite, int? rarity, int? level)
    {
        ae[Layers.CharacterName].String = name;
        ae[Layers.CharacterListLockIcon].Texture = atlas.Switch("CharacterListLockIcon", favorite);
        ae[Layers.CharacterListLockIcon].Visible = ae[Layers.CharaLank].Visible = rarity != null;
        if (rarity != null) ae[Layers.CharaLank].Texture = atlas[$"CharaLank{rarity}"];
        ae[Layers.UniqueskillLevel].String = level?.ToString() ?? Empty;
    }

    protected void ShowBox(int count, int most)
    {
        ae[Layers.ListCountNum].String = count.ToString();
        ae[Layers.ListMaxNum].String = most.ToString();
    }

    /// <summary>
    /// Shows the layers of the character tab, as far as they fit this character, or those of the card tab.
    /// </summary>
    protected void ShowLayers(bool chara_tab, CharaData? chara)
    {
        Show(chara_tab, FOOD_LAYER);
        Show(chara_tab, Layers.SkillChangeButton, Layers.SkillChangeWord, Layers.StatusSkillPos);
        Show(!chara_tab, Layers.CardStage, Layers.CardIcon, Layers.CardPlate, Layers.CardText);
        Show(chara != null, Layers.CharaBg, Layers.CharaElementIcon, Layers.FusionButton, Layers.FusionButtonText);
        Show(chara is { IsMix: false }, Layers.EvoButton, Layers.EvoButtonText, Layers.SkillFusionButton,
            Layers.SkillFusionButtonText);
        Show(chara_tab && chara == null, Layers.CookingChangeButtonBlack);
        ae[Layers.CookingChangeButton].Active = chara != null;
    }

    void Show(bool visible, params ReadOnlySpan<int> layers) => ae.SetVisible(layers, visible);
}
