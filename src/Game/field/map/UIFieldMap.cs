using System.Numerics;
using QvUtil;
using Layers = AeId.FieldTitle;

/// <summary>
/// The painted valley with its regions. It hosts the quest list, the sortie panel and the team editor, and tells the
/// scene when the player leaves for home or for a battle.
/// </summary>
public sealed partial class UIFieldMap : UIBaseInOut
{
    public enum State
    {
        /// <summary>A callback or the scene moves on.</summary>
        None,

        /// <summary>A newly opened area is about to be celebrated.</summary>
        Open,
        OpenWait,

        /// <summary>The list is closed.</summary>
        Map,
        List,
        Sortie,
        TeamsEdit,
        MapDrag,

        /// <summary>The map was flung and runs out.</summary>
        MapMove,
    }

    public enum Result
    {
        None,
        Home,
        Battle,
        World,
    }

    /// <summary>While the list is open, a pin further right would only peep out between its tabs.</summary>
    const float ListEdge = -200;

    /// <summary>Seconds in which the map turns into the room of the team editor.</summary>
    const float RoomFadeTime = .2f;

    readonly List<RegionPoint> region_list_ = [];
    Qv.Atlas field_atlas_;
    Qv.AePlayer bg_ae_, area_open_ae_;
    UIQuestList ui_quest_list_;
    UISortie ui_sortie_;
    UITeamsEdit ui_team_edit_;
    MapCamera camera_;
    State state_;

    /// <summary>How much of the team editor's room is there, over the map.</summary>
    float room_;
    AlphaFade room_fade_;

    /// <summary>The field whose icons stand on the map.</summary>
    int last_field_id_;

    public Result Res { get; set; }

    public int FieldId { get; set; }

    /// <summary>The region that is focused when the map opens.</summary>
    public int RegionId { get; set; }

    public UIReturnButton ReturnBtn { get; set; }

    public int QuestId => ui_sortie_.QuestId;

    public long DeckUID => ui_sortie_.DeckUID;

    public bool TapMap => ae_[Layers.MapButton].Tap;

    public bool TapHome => ae_[Layers.HomeButton].Tap;

    public bool MapBtnVisible
    {
        set => ae_[Layers.MapButton].Visible = value;
    }

    public Field.TutorialState CurrentState =>
        state_ == State.Sortie ? Field.TutorialState.Sortie : ui_quest_list_.CurrentState;

    /// <summary>The step that it is in, for tests.</summary>
    internal State Step => state_;

    public override bool Ready => base.Ready && ui_quest_list_.Ready && ui_sortie_.Ready && ui_team_edit_.Ready;

    /// <summary>Glides to a region; one without an icon changes nothing.</summary>
    public void SetFocus(int region_id)
    {
        if (region_list_.Find(point => point.RegionId == region_id) is { } found) camera_.Focus(found.Pos);
    }

    /// <summary>Where a point of the map is seen, in virtual units.</summary>
    public Vector2 ToScreen(Vector2 point) => camera_.ToScreen(point);

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.FieldTitle, Id.Atlas.Field);
        field_atlas_ = Own(Loader.Atlas.LoadAsync(Id.Atlas.FieldTex_Field_01));
        bg_ae_ = Own(Id.Ae.FieldBg);
        area_open_ae_ = Own(Id.Ae.FieldOpen);
        for (var i = 0; i < MasterData.Region.Count; i++)
            region_list_.Add(new(Own(Id.Ae.FieldRegionPlate), Own(Id.Ae.FieldRegionIcon)));
    }

    public override void Init()
    {
        last_field_id_ = -1;
        camera_ = new();
        bg_ae_[AeId.FieldBg.BgPos] = new AeLayerMap(field_atlas_[0], camera_);
        ui_quest_list_.ReturnBtn = ReturnBtn;
        ui_quest_list_.FieldMap = this;
    }

    public override void DispIn()
    {
        ae_.PlayIn();
        CheckFunc = null;
        Res = Result.None;
        list_touch_ = false;
        if (FieldId != last_field_id_) Setup();
        bg_ae_.Play(AeId.FieldBg.Loop);
        SetFocus(RegionId);

        open_flag_id_ = UserData.Quest.CheckAreaOpen();
        var celebrates = open_flag_id_ > 0;
        var from_battle = Qv.SceneManager.OldSceneName == nameof(GameBaseScene.GameScene.Battle);
        if (from_battle) ui_quest_list_.RegionId = RegionId;
        ui_quest_list_.TapEnable = !celebrates;
        OpenList(from_battle && !celebrates ? UIQuestList.ListMode.Quest : UIQuestList.ListMode.Region);
        if (celebrates) state_ = State.Open;
    }

    /// <summary>The title goes from "In" to "Loop" by itself.</summary>
    public override void DispLoop() { }

    public override void UpdateUI()
    {
        if (Qv.Touch.Edge(0)) halted_ = state_ == State.MapMove;
        switch (state_)
        {
            case State.Open when ui_quest_list_.IsMain: Celebrate(); break;
            case State.OpenWait when !area_open_ae_.Active || GameUtil.DisplayTap: EndCelebration(); break;
            case State.Map: UpdateMap(); break;
            case State.List: UpdateList(); break;
            case State.Sortie: UpdateSortie(); break;
            case State.TeamsEdit: UpdateTeamsEdit(); break;
            case State.MapDrag: Drag(); break;
            case State.MapMove: Fling(); break;
        }
        ui_quest_list_.UpdateMain();
        ui_sortie_.UpdateMain();
        ui_team_edit_.UpdateMain();
    }

    public override void Disp()
    {
        if (IsEnd || !Ready) return;
        room_ = room_fade_.Step(room_);
        if (room_ < 1) DispMap();
        if (room_ > 0) ui_team_edit_.DispRoom(room_);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        ui_quest_list_.Draw();
        ui_sortie_.Draw();
        ui_team_edit_.Draw();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN3);
        area_open_ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public override void Delete()
    {
        base.Delete();
        region_list_.Clear();
        camera_?.Release();
    }

    protected override void OnCreate()
    {
        ui_quest_list_ = Create<UIQuestList>();
        ui_sortie_ = Create<UISortie>();
        ui_team_edit_ = Create<UITeamsEdit>();
        ui_team_edit_.BgOn = true;
        ui_quest_list_.Load();
        ui_sortie_.Load();
        ui_team_edit_.Load();
    }

    void DispMap()
    {
        // A room and the map share the layer's camera.
        if (room_ > 0) camera_.Release();
        else camera_.Apply();
        Qv.Graphic.SetLayer(Qv.Layer.BACK);
        bg_ae_.Disp();
        // Between the panels of the sortie only scraps of a pin would show.
        var sets_out = ui_quest_list_.QuestID > 0;
        foreach (var point in region_list_) point.Disp(camera_, !sets_out && IsClearOfList(point));
    }

    bool IsClearOfList(RegionPoint point) => ui_quest_list_.IsEnd || ToScreen(point.Pos).X < ListEdge;

    /// <summary>Puts an icon on each open region of the field.</summary>
    void Setup()
    {
        last_field_id_ = FieldId;
        foreach (var point in region_list_) point.Hide();
        var open = MasterData.Region.Values.Where(row =>
            row.field == FieldId && UserData.Quest.GetRegionEnable(row.id));
        foreach (var (point, region) in region_list_.Zip(open)) point.Show(region);
    }
}
