using Network;
using QvUtil;

// What taps do, the recovery of plays, and a region's story.
public sealed partial class UIQuestList
{
    /// <summary>The region's rows have come in, and nobody has looked for its story yet.</summary>
    bool story_due_;

    void UpdateRegions()
    {
        current_.UpdateMain();
        var category = tab_category_.Tapped;
        if (Tapped(category != -1)) ChangeMode(Mode, category, -1);
        // Cells go on beyond the list's edges, hidden.
        else if (current_.Push && current_.ElmList.Find(static row => row.Tap) is RegionElement row) ChooseRegion(row);
    }

    void ChooseRegion(RegionElement row)
    {
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        RegionId = row.RegionId;
        FieldMap.SetFocus(RegionId);
        ChangeMode(ListMode.Quest, -1, -1);
        header_start_ = new(row.Ae.X, row.Ae.Y);
    }

    void UpdateQuests()
    {
        quest_scroll_.UpdateMain();
        UpdateStory();
        var difficulty = tab_difficult_.Tapped;
        if (Cancelled(TapClose)) ChangeMode(ListMode.Region, -1, -1);
        else if (Tapped(difficulty != -1)) ChangeMode(Mode, (int)category_, difficulty);
        else if (quest_scroll_.Push) ReadRows();
        else if (event_page_.Event is { } top) ReadEventPage(top);
    }

    void ReadEventPage(MasterEventTop.Items top)
    {
        if (Tapped(event_region_ae_[AeId.FieldEventTop.PlusButton].Tap)) AskRecovery(top.quest_limit);
        else if (Tapped(event_page_.TapMission))
        {
            UIChallenge.JumpTab = UIChallenge.eToggles.Event;
            GoHome(Home.SubScene.Challenge);
        }
        else if (Tapped(event_page_.TapShop))
        {
            UIShopItems.JumpShopId = top.shop_list_id;
            GoHome(Home.SubScene.ShopItems);
        }
    }

    void ReadRows()
    {
        for (var i = 0; i < quest_scroll_.ElmList.Count && state_ == State.Quest; i++)
        {
            var row = (QuestElement)quest_scroll_.ElmList[i];
            if (Tapped(row.LockTap)) OfferShop();
            else if (Tapped(row.PlusTap)) AskRecovery(row.QuestLimitId);
            else if (Tapped(row.Tap))
            {
                QuestID = row.QuestId;
                Close();
            }
            else if (row.CheckLongTap() is var reward and > 0) DialogDetail.OpenByQuestReward(reward, null, false);
        }
    }

    void OfferShop() => PopupWrapper.YesNoWindow(
        MasterData.TextSystem[Id.SYSTEM_TEXT.FIELD_TICKET_ITEM_NONE], null, () => GoHome(Home.SubScene.ShopItems));

    void GoHome(Home.SubScene screen)
    {
        Home.StartSubScene = screen;
        this.ChangeScene(GameBaseScene.GameScene.Home);
    }

    void AskRecovery(int limit_id)
    {
        var limit = MasterData.QuestLimit[limit_id];
        var question = MasterData.TextSystem[Id.SYSTEM_TEXT.FIELD_USE_ITEM_EVENT_QUEST];
        DialogUseItem.OpenDialog(question, limit.recover_item, limit.recover_currency, () =>
        {
            var answer = DialogUseItem.Instance;
            if (answer.IsCancel) return;
            Recover(limit.id, answer.UseItem ? UserData.Item.GetByMasterId(limit.recover_item)?.UID ?? 0 : 0);
        });
    }

    /// <summary>Pays with that item stack, or with currency for 0.</summary>
    void Recover(int limit_id, long item_uid)
    {
        var request = new ApiRecoverQuestLimit(limit_id, item_uid);
        WebUtility.Connect(request, _ =>
        {
            UserData.Player.SetCurrency(request.Result.currency);
            UserData.Item.SetData(request.Result.item);
            UserData.Quest.SetLimit(limit_id, request.Result.limit);
            quest_scroll_.ApplyData();
            SetRegionInfo();
        });
    }

    void UpdateStory()
    {
        if (!story_due_ || Script.Player.Active) return;
        story_due_ = false;
        var story = UserData.Adventure.GetRegionAdventure(RegionId);
        if (UserData.Tutorial.FirstEnd && story != null) StartStory(story);
    }

    void StartStory(MasterAdventure.Items story)
    {
        UserData.Adventure.Begin(story.id);
        Script.Player.Start((Id.Bytes)story.file, () => UserData.Adventure.Complete(story.id));
    }
}
