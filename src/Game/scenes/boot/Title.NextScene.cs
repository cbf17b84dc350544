using Network;

// After the login: where the player goes on, and whether everything for it is on this machine.
public sealed partial class Title
{
    /// <summary>
    /// What the login found unfinished is offered, or simply goes on as long as the first tutorial does.
    /// </summary>
    void ChooseScene()
    {
        // Not only at home: a battle or a summon that is resumed moves challenges too.
        ChallengeProgress.Init();
        var asks = UserData.Tutorial.FirstEnd;
        // Over is over, also on a device that has not seen it.
        if (asks) UserData.Tutorial.Complete((int)Id.TUTORIAL_FLAGS.FIRST_END);
        step_ = STEP.NONE;
        if (UserData.Battle.Check())
        {
            var question = UserData.Battle.IsFinish
                ? Id.USER_TEXT.TITLE_BATTLE_WON_CONFIRM
                : Id.USER_TEXT.TITLE_BATTLE_RETURN_CONFIRM;
            if (asks) PopupWrapper.YesNoWindow(UserText.Get(question), CancelBattle, () => Enter("Battle"));
            else Enter("Battle");
        }
        else if (UserData.Player.Reroll != null)
        {
            if (asks) PopupWrapper.YesNoWindow("奉納中のデータがあります。\n復帰しますか？", FixReroll, ResumeReroll);
            else ResumeReroll();
        }
        else Enter("Home");
    }

    void Enter(string scene)
    {
        next_scene_ = scene;
        step_ = STEP.RESOURCE_CHECK;
    }

    void CancelBattle()
    {
        // Whoever has won leaves only the boxes.
        if (UserData.Battle.IsFinish) TakeGrowth();
        else WebUtility.Connect(new ApiBattleCancel(UserData.Battle.BattleLogID), _ => LeaveBattle());
    }

    void LeaveBattle()
    {
        UserData.Battle.Clear();
        Enter("Home");
    }

    void TakeGrowth()
    {
        var request = new ApiBattleGetReward(UserData.Battle.BattleLogID);
        WebUtility.Connect(request, _ =>
        {
            UserData.Player.SetStamina(request.Result.stamina);
            UserData.Player.SetData(request.Result);
            UserData.Chara.SetData(request.Result.charas);
            UserData.Deck.SetData(request.Result.new_decks);
            LeaveBattle();
        });
    }

    void ResumeReroll()
    {
        UserData.Player.RerollOn = true;
        Enter("SakeBrewing");
    }

    void FixReroll() =>
        WebUtility.Connect(new ApiIndividualValueFix([.. UserData.Player.Reroll!.Select(chara => chara.uid)]), _ =>
        {
            UserData.Player.Reroll = null;
            Enter("Home");
        });

    void CheckResources()
    {
        if (Qvam.Installer.Installed)
        {
            Icon.Active = true;
            Sound.Se.LoadAssetBundle();
            step_ = STEP.SE_INIT;
            return;
        }
        step_ = STEP.NONE;
        var size = Math.Max(Qvam.Downloader.Create().Size / (float)(1 << 20), .01f);
        var cost = Engine.Device.OnMobileNetwork ? UserText.FULLINSTALL_CONFIRM2 : UserText.FULLINSTALL_CONFIRM1;
        var question = string.Format(UserText.Get(Id.USER_TEXT.FULLINSTALL_CONFIRM), size.ToString("F2"));
        PopupWrapper.YesNoWindow($"{question}\n\n{cost}", Idle, () =>
        {
            FullInstall.NextScene = next_scene_;
            next_scene_ = "FullInstall";
            Leave(LoaderScreen.Mode.Fade);
        });
    }
}
