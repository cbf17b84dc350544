using QvUtil;
using ListMode = UIQuestList.ListMode;

// From the map to the list, the sortie panel and the team editor, and back; and the celebration of new areas.
public sealed partial class UIFieldMap
{
    /// <summary>How often the celebration's loop plays when nobody taps.</summary>
    const int CelebrationLoops = 2;

    /// <summary>The finger has touched the list: until it lifts it neither pans the map nor taps an icon.</summary>
    bool list_touch_;

    /// <summary>The flag of the area that is celebrated; 0 or less for none.</summary>
    int open_flag_id_;

    void Celebrate()
    {
        var quest_id = MasterData.Flag[open_flag_id_].param_1;
        if (MasterData.Quest.ContainsKey(quest_id))
        {
            var quest = MasterData.Quest[quest_id];
            var difficulty = MasterData.TextSystem[Difficulty.Of(quest.difficulty_type).Name];
            area_open_ae_[AeId.FieldOpen.AreaName].String = $"{MasterData.Region[quest.place].name} {difficulty}";
        }
        Sound.Se.Play(Id.PkgSe.SE017_sys_chara_evo_end);
        area_open_ae_.PlayIn(CelebrationLoops);
        state_ = State.OpenWait;
    }

    void EndCelebration()
    {
        area_open_ae_.PlayOut();
        state_ = State.None;
        UserData.Flag.Complete(open_flag_id_, () =>
        {
            open_flag_id_ = UserData.Quest.CheckAreaOpen();
            ui_quest_list_.TapEnable = open_flag_id_ <= 0;
            state_ = open_flag_id_ > 0 ? State.Open : State.List;
        });
    }

    void UpdateMap()
    {
        if (Qv.Touch.Pinch.Check) Pinch();
        else if (GameUtil.DisplayDrag) BeginDrag();
        else if (Cancelled(ReturnBtn.Tap) || Tapped(TapHome)) Finish(Result.Home);
        else if (Tapped(TapMap)) OpenList(ListMode.Region);
        else if (ChooseRegion()) OpenList(ListMode.Quest);
    }

    void UpdateList()
    {
        var list = ui_quest_list_;
        if (!Qv.Touch.Push(0)) list_touch_ = false;
        // An event's page covers the whole map.
        if (!list.MapEnable) list_touch_ = true;

        if (list.IsEnd) LeaveList();
        else if (Cancelled(list.Mode == ListMode.Region && ReturnBtn.Tap) || Tapped(TapHome)) Finish(Result.Home);
        else if (Tapped(TapMap && list.IsMain))
        {
            list.Close();
            camera_.Rise();
            state_ = State.Map;
        }
        else if (list.AreaPush || ReturnBtn.Tap) list_touch_ = true;
        else if (list_touch_) return;
        else if (GameUtil.DisplayDrag) BeginDrag();
        else if (list.IsMain && ChooseRegion()) list.ChangeMode(ListMode.Quest, -1, -1);
    }

    /// <summary>Focuses the region whose icon is tapped, and hands it to the list.</summary>
    bool ChooseRegion()
    {
        if (halted_) return false;
        foreach (var point in region_list_)
        {
            if (!IsClearOfList(point) || !Tapped(point.Tap(camera_))) continue;
            SetFocus(point.RegionId);
            ui_quest_list_.RegionId = point.RegionId;
            return true;
        }
        return false;
    }

    void OpenList(ListMode mode)
    {
        ui_quest_list_.Mode = mode;
        ui_quest_list_.FieldId = FieldId;
        ui_quest_list_.Open();
        state_ = State.List;
    }

    void LeaveList()
    {
        if (ui_quest_list_.QuestID < 1)
        {
            state_ = State.Map;
            return;
        }
        ui_sortie_.QuestId = ui_quest_list_.QuestID;
        ae_.PlayOut();
        OpenSortie();
    }

    void OpenSortie()
    {
        ui_sortie_.Open();
        state_ = State.Sortie;
    }

    void UpdateSortie()
    {
        if (Cancelled(ReturnBtn.Tap)) CloseThen(ui_sortie_, BackToList);
        else if (ui_sortie_.IsBattle) Finish(Result.Battle);
        else if (ui_sortie_.IsEnd) BackToList();
        else if (ui_sortie_.IsTeamsEdit)
        {
            room_fade_ = new(1, RoomFadeTime);
            CloseThen(ui_sortie_, OpenTeamsEdit);
        }
    }

    void BackToList()
    {
        OpenList(ui_quest_list_.Mode);
        ae_.PlayIn();
    }

    void OpenTeamsEdit()
    {
        ui_team_edit_.Open();
        state_ = State.TeamsEdit;
    }

    void UpdateTeamsEdit()
    {
        if (!Cancelled(!ui_team_edit_.IsNameEdit && ReturnBtn.Tap)) return;
        room_fade_ = new(0, RoomFadeTime);
        CloseThen(ui_team_edit_, OpenSortie);
    }

    void CloseThen(UIBaseInOut screen, Action next)
    {
        state_ = State.None;
        screen.Close(next);
    }

    void Finish(Result result)
    {
        Res = result;
        state_ = State.None;
    }
}
