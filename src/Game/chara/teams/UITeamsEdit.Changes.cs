using Network;
using QvUtil;
using Kind = DeckStuff.CardType;
using Layers = AeId.OrganizationDeck;

// What the player can change in the team shown, and how it reaches the server.
public sealed partial class UITeamsEdit
{
    /// <summary>Fills the current team by the options of <see cref="DialogRecommend"/>; sends nothing.</summary>
    public void RecommendSet(int flag_value, bool leader_change) =>
        TeamRecommendation.Fill(Current, flag_value, leader_change);

    void TakePageTaps()
    {
        if (Tapped(TapName)) EditName();
        else if (Tapped(TapLeader)) PickLeader();
        else if (Array.Find(Page.Slots, static slot => Tapped(slot.Tap)) is { } slot) PickSlot(slot.Type, slot.UID);
        else if (Array.Find(Page.Arms, static arms => Tapped(arms.Tap)) is { } arms) PickArms(arms.ArmsUID);
        else if (Array.Find(Page.Slots, static slot => slot.LongTap) is { } held)
            DialogDetail.OpenUID(
                held.Type == Kind.Card ? Id.ITEM_TYPES.CARD : Id.ITEM_TYPES.CHARACTER, held.UID, Refresh);
        else if (Array.Find(Page.Arms, static arms => arms.LongTap) is { } pressed)
            DialogDetail.OpenUID(Id.ITEM_TYPES.ARMS, pressed.ArmsUID, Refresh);
    }

    /// <summary>Fills the page anew: even a cancelled picker may have changed a dish.</summary>
    void Refresh()
    {
        // A picker's jump may have closed the editor meanwhile.
        if (IsMain) Reload();
    }

    void AskRecommendation()
    {
        var dialog = DialogRecommend.Instance;
        DialogRecommend.StaticOpen(() =>
        {
            if (dialog.IsCancel) Refresh();
            else Change(() => RecommendSet(dialog.FlagValue, dialog.LeaderChange));
        });
    }

    void PickLeader()
    {
        DialogTeamCharaSelect.Instance.LeaderSelect = true;
        PickChara(Kind.Chara, Current.LeaderUID, (_, uid) => Current.ChangeLeader(uid));
    }

    /// <summary>
    /// One of the same kind takes the place of the old one; one of the other kind goes to the end of its list.
    /// </summary>
    void PickSlot(Kind old_type, long old_uid) => PickChara(old_type, old_uid, (type, uid) =>
    {
        if (type != old_type) Replace(old_type, old_uid, -1);
        Replace(type, type == old_type ? old_uid : -1, uid);
    });

    void Replace(Kind type, long before, long after)
    {
        if (type == Kind.Card) Current.ChangeCardUIDs(before, after);
        else Current.ChangeCharaUIDs(before, after);
    }

    void PickChara(Kind type, long uid, Action<Kind, long> apply)
    {
        var picker = DialogTeamCharaSelect.Instance;
        picker.SelectType = type;
        picker.SelectUid = uid;
        picker.DeckUid = Current.UID;
        DialogTeamCharaSelect.StaticOpen(() =>
        {
            if (picker.Cancel || (picker.SelectType == type && picker.SelectUid == uid)) Refresh();
            else Change(() => apply(picker.SelectType, picker.SelectUid));
        });
    }

    void PickArms(long uid)
    {
        var picker = DialogTeamArmsSelect.Instance;
        picker.SelectUID = uid;
        picker.DeckUid = Current.UID;
        DialogTeamArmsSelect.StaticOpen(() =>
        {
            if (picker.IsCancel || picker.SelectUID == uid) Refresh();
            else Change(() => Current.ChangeArmsUIDs(uid, picker.SelectUID));
        });
    }

    /// <summary>Edits the current team, shows it and saves it. A new leader speaks.</summary>
    void Change(Action edit)
    {
        var leader = Current.LeaderUID;
        edit();
        Reload();
        if (Current.LeaderUID != leader) SoundUtil.VoicePlay(Current.Leader.CharaId, Id.VOICE_TYPE.SET_LEADER);
        Save(Refresh);
    }

    void Save(Action on_end)
    {
        var deck = Current.Clone();
        var request = new ApiDeckEdit(
            deck.UID, deck.LeaderUID, [.. deck.CharaUIDs], [.. deck.SaveArmsUIDs], [.. deck.CardUIDs]);
        WebUtility.Connect(request, _ =>
        {
            // A new name may have arrived meanwhile.
            deck.Name = UserData.Deck[deck.UID].Name;
            UserData.Deck.AddOw(deck.UID, deck);
            UserData.Chara.UpdateDeckNumber();
            UserData.Card.UpdateDeckNumber();
            on_end();
        });
    }

    void EditName()
    {
        step_ = eStep.NameEdit;
        NameEntry.Open(Page.Ae[Layers.DeckNamePlate], Page.Ae[Layers.DeckName],
            MasterData.Constants[Id.CONSTANTS.DECK_NAME_MAX], Qv.ColorEx.White);
    }

    void UpdateNameEdit()
    {
        if (NameEntry.Update(ShowName, Rename)) step_ = eStep.Main;
    }

    void Rename(string name)
    {
        var deck = Current;
        var request = new ApiDeckNameChange(deck.UID, name);
        WebUtility.Connect(request, _ =>
        {
            if (request.Result.success) deck.Name = UserData.Deck[deck.UID].Name = name;
            else NameEntry.Refuse(ShowName);
        });
    }

    void ShowName() => Page.Ae[Layers.DeckName].String = Current.Name;
}
