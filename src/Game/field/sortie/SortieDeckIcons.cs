using QvUtil;
using Layers = AeId.QuestDeck;

/// <summary>Fills one page of the sortie panel with a team: its leader, its arms, and what it is made of.</summary>
public sealed class SortieDeckIcons : IScreenPart
{
    static readonly int[] ARMS_LAYER = [Layers.ArmsIconPos2, Layers.ArmsIconPos1, Layers.ArmsIconPos3];

    readonly Qv.Atlas chara_atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.CharacterIcon);
    readonly Qv.Atlas arms_atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon);
    readonly Qv.AePlayer leader_;
    readonly Qv.AePlayer[] arms_;
    TeamSummary summary_;

    public SortieDeckIcons()
    {
        leader_ = Loader.AePlayer.LoadAsync(Id.Ae.CharacterIcon192, chara_atlas_);
        arms_ = Array.ConvertAll(ARMS_LAYER, _ => Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmall192, arms_atlas_));
    }

    public bool Ready =>
        chara_atlas_.Ready && arms_atlas_.Ready && leader_.Ready && Array.TrueForAll(arms_, static icon => icon.Ready);

    public void Init(Qv.AePlayer page)
    {
        leader_.Play();
        page[Layers.LeaderIconPos].AePlayer = leader_;
        for (var i = 0; i < arms_.Length; i++) page[ARMS_LAYER[i]].AePlayer = arms_[i];
        page[Layers.DeckDetailText].String = MasterData.TextSystem[Id.SYSTEM_TEXT.FIELD_SORTIE_DECK_LABEL];
        page[Layers.ArmsCaption].String = MasterData.TextSystem[Id.SYSTEM_TEXT.FIELD_SORTIE_ARMS_LABEL];
        summary_ = new(page);
    }

    public void Set(int deck_no)
    {
        var deck = UserData.Deck.GetByDeckNo(deck_no)!;
        IconUtil.SetCharaIconSimple(leader_, chara_atlas_, deck.LeaderUID);
        var arms = deck.SaveArmsUIDs;
        for (var i = 0; i < arms_.Length; i++)
        {
            arms_[i].Stop();
            if (i >= arms.Count) continue;
            IconUtil.SetArmsIcon(arms_[i], arms_atlas_, arms[i]);
            arms_[i].Play();
        }
        summary_.Show(deck);
    }

    public void Delete()
    {
        leader_.Delete();
        arms_.SafeDelete();
        chara_atlas_.Delete();
        arms_atlas_.Delete();
    }
}
