using Layers = AeId.OrganizationDeck;

/// <summary>One page of the team editor: a team's name, power and summary, its slots and its arms.</summary>
public sealed class TeamPage : IScreenPart
{
    static readonly (int Layer, Id.SYSTEM_TEXT Text)[] captions_ =
    [
        (Layers.DeckNameChangeButtonText, Id.SYSTEM_TEXT.TEAM_NAME_CHANGE_BTN),
        (Layers.LeaderChangeButtonText, Id.SYSTEM_TEXT.TEAM_LEADER_CHANGE_BTN),
        (Layers.TotalPowerText, Id.SYSTEM_TEXT.TEAM_COMBAT_POWER_LABEL),
        (Layers.DeckDetailText, Id.SYSTEM_TEXT.TEAM_DECK_CONSTRUCTION_LABEL),
    ];

    readonly IScreenPart[] parts_;
    readonly Qv.AePlayer board_;
    TeamSummary summary_;

    /// <param name="all_slots">The slots of both pages; this page adds its own.</param>
    public TeamPage(Qv.Atlas atlas, List<UITeamCharaIcon> all_slots)
    {
        Ae = Loader.AePlayer.LoadAsync(Id.Ae.OrganizationDeck, atlas);
        board_ = Loader.AePlayer.LoadAsync(Id.Ae.OrganizationBoard, atlas);
        Slots = [.. Enumerable.Range(0, MasterData.Constants[Id.CONSTANTS.DECK_CHARA_MAX])
            .Select(_ => new UITeamCharaIcon(all_slots))];
        Arms = [.. Enumerable.Range(0, MasterData.Constants[Id.CONSTANTS.DECK_ARMS_MAX])
            .Select(_ => new UITeamArmsIcon())];
        parts_ = [.. Slots, .. Arms];
        all_slots.AddRange(Slots);
    }

    public Qv.AePlayer Ae { get; }

    /// <summary>The members first, then the cards, then the empty ones.</summary>
    public UITeamCharaIcon[] Slots { get; }

    public UITeamArmsIcon[] Arms { get; }

    public bool Ready => Ae.Ready && board_.Ready && Array.TrueForAll(parts_, static part => part.Ready);

    public void Init()
    {
        foreach (var (layer, text) in captions_) Ae[layer].String = MasterData.TextSystem[text];
        summary_ = new(Ae);
        board_.Play();
        Ae[Layers.CharaBlankIcon18].PreDisp = DispBoard;
        for (var i = 0; i < Slots.Length; i++)
            Slots[i].Init(Ae[$"CharaIconPos{i + 1:00}"], Ae[$"CharaBlankIcon{i + 1:00}"]);
        for (var i = 0; i < Arms.Length; i++) Arms[i].Init(Ae[$"ArmsIconPos{i + 1}"]);
    }

    public void Show(DeckData deck)
    {
        Ae[Layers.DeckName].String = deck.Name;
        Ae[Layers.TotalPowerNum].String = deck.TotalFightPower.ToString();
        summary_.Show(deck);
        var members = deck.CharaUIDs.Count;
        for (var i = 0; i < Slots.Length; i++)
        {
            if (i < members) Slots[i].Set(DeckStuff.CardType.Chara, deck.CharaUIDs[i], deck.UID);
            else if (i < deck.DeckCount) Slots[i].Set(DeckStuff.CardType.Card, deck.CardUIDs[i - members], deck.UID);
            else Slots[i].Clear();
        }
        ShowArms(deck.ArmsUIDs);
    }

    public void ShowArms(List<long> uids)
    {
        for (var i = 0; i < Arms.Length; i++) Arms[i].Set(uids.ElementAtOrDefault(i));
    }

    /// <summary>
    /// Takes over the figures that the other page has loaded, so that they don't blink when this page shows its team.
    /// </summary>
    public void TakeFigures(TeamPage other)
    {
        for (var i = 0; i < Slots.Length; i++) Slots[i].SwapFigure(other.Slots[i]);
    }

    /// <summary>Gives all figures back.</summary>
    public void Clear()
    {
        foreach (var slot in Slots) slot.Clear();
    }

    /// <summary>After the pager has drawn the page.</summary>
    public void DispSlots()
    {
        foreach (var slot in Slots) slot.Disp();
    }

    public void Delete()
    {
        Ae.Delete();
        board_.Delete();
        foreach (var part in parts_) part.Delete();
    }

    /// <summary>Below the lowest layer, wherever the pager has put the page.</summary>
    void DispBoard(Qv.AePlayer page, ref Qv.AePlayer.FrameData key)
    {
        (board_.X, board_.Y, board_.Alpha) = (page.X, page.Y, page.Alpha);
        board_.Disp();
    }
}
