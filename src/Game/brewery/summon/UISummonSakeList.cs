/*
 * Lists the sake groups as banners and passes the chosen one to the summon screen through the
 * static properties of UISummonTop. DispIn builds the list afresh from the current holdings,
 * UpdateUI lets it slide in, and taps are read only after that. A banner leads to the summon
 * screen, the return button to the home scene.
 */
using QvUtil;

/// <summary>The banners of the sake groups. The player chooses the group to offer.</summary>
public sealed class UISummonSakeList : UIBaseInOut
{
    public enum State
    {
        None,
        ScrollInit,
        Idle,
    }

    const float ELEMENT_WIDTH = 580, ELEMENT_HEIGHT = 350;
    const int Rows = 4, Columns = 3;

    AeScrollView scroll_;
    State state_;

    /// <summary>The screen answers taps.</summary>
    public bool IsIdle => IsMain && state_ == State.Idle;

    /// <summary>The groups that are listed: those of which something is held come first.</summary>
    public static IEnumerable<MasterSakeGroup.Items> Groups() => MasterData.SakeGroup.Values
        .Where(group => group.visible_flag == 1 || IsHeld(group))
        .OrderByDescending(IsHeld)
        .ThenBy(group => group.sort_id);

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.SummonSakeSelect, Id.Atlas.CharacterSummon);
        // Loads the banners of all groups, even unlisted ones, because a group can join the list
        // on a later DispIn once its sake is held.
        foreach (var group in MasterData.SakeGroup.Values) Own(Loader.Atlas.LoadAsync(group.select_banner));
        scroll_ = SceneLists.View<AeScrollView>("SakeList");
    }

    public override void Init()
    {
        scroll_.Init(ae_, AeId.SummonSakeSelect.SakePlate, Id.Ae.SummonSakeBanner, atlas_,
            ELEMENT_WIDTH, ELEMENT_HEIGHT, Rows, Columns);
    }

    public override void DispIn()
    {
        base.DispIn();
        ReturnButton.Visible = true;
        scroll_.Hide();
        scroll_.Clear();
        foreach (var group in Groups()) scroll_.Add(new SakeElement(group));
        state_ = State.ScrollInit;
    }

    public override void UpdateUI()
    {
        scroll_.UpdateMain();
        // Idle begins when SlideIn reports true; the else keeps taps out until the next update.
        if (state_ == State.ScrollInit && scroll_.SlideIn()) state_ = State.Idle;
        else if (state_ == State.Idle) ReadTaps();
    }

    public override void DispOut()
    {
        base.DispOut();
        scroll_.Hide();
    }

    static bool IsHeld(MasterSakeGroup.Items group) => UserData.Sake.GetGroupNum(group.id) > 0;

    void ReadTaps()
    {
        if (Cancelled(ReturnButton.Tap))
        {
            ReturnButton.Visible = false;
            this.ChangeScene(GameBaseScene.GameScene.Home);
        }
        else if (scroll_.Tap && scroll_.ElmList.Find(static banner => Tapped(banner.Tap)) is SakeElement chosen)
        {
            UISummonTop.SelectGroupId = chosen.GroupId;
            // Starts from rarity 1; if none of it is held, UISummonTop.DispIn moves on to the
            // lowest rarity that is.
            UISummonTop.Rarity = 1;
            this.ChangeSubScene((int)SakeBrewing.SubScene.SummonTop, -1);
        }
    }
}
