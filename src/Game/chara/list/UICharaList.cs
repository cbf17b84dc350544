using QvUtil;
using Layers = AeId.CharacterList;

/// <summary>The list of the held characters and cards, from which the growth screens are reached.</summary>
public sealed class UICharaList : UIBaseHome, IBrowserOwner
{
    /// <summary>The tab that the list opens on.</summary>
    public static DeckStuff.CardType SelectType;

    /// <summary>The character or card that the list and the growth screens open with; -1 for none.</summary>
    public static long SelectUID = -1;

    static readonly int[] picker_layers_ =
    [
        Layers.SelectButton, Layers.SelectButtonText, Layers.SelectButtonBlack, Layers.TabButtonRBlack,
        Layers.OrganizationBgPos, Layers.OrganizationTitle, Layers.ReturnButton,
    ];

    CharaBrowser browser_;

    /// <summary>
    /// The held characters in the order and with the filter that the player has chosen for this list.
    /// </summary>
    public static List<CharaData> Sorted => SortUtil.CharaSort(SortUtil.GetData(SortUtil.eList.CharaList));

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.CharacterList, Id.Atlas.CharacterScene);
        browser_ = Own(new CharaBrowser(this, ae_, atlas_, Qv.Layer.MAIN_SPINE));
    }

    public override void Init()
    {
        ae_.SetVisible(picker_layers_, false);
    }

    public override void DispIn()
    {
        base.DispIn();
        if (SelectType == DeckStuff.CardType.Chara && !UserData.Chara.ContainsKey(SelectUID))
            SelectUID = Sorted.FirstOrDefault()?.UID ?? -1;
        browser_.Open(SelectType, SelectUID);
    }

    public override void UpdateUI()
    {
        browser_.Update();
        SelectType = browser_.Type;
        if (Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
    }

    public override void DispOut()
    {
        base.DispOut();
        browser_.Close();
    }

    public override void Disp()
    {
        if (!Ready) return;
        ae_.Disp();
        browser_.Disp();
    }

    SortUtil.eList IBrowserOwner.SortList(DeckStuff.CardType tab) =>
        tab == DeckStuff.CardType.Chara ? SortUtil.eList.CharaList : SortUtil.eList.CardList;

    IEnumerable<long> IBrowserOwner.Offer(DeckStuff.CardType tab, IEnumerable<long> sorted) => sorted;

    void IBrowserOwner.Jump(Home.SubScene screen) => ChangeSubScene(screen);
}
